// Crates, low walls and pillars between the player and his camera turn into a fine pattern, and what is near
// the camera is cut open. So they don't keep it away from him; walls and houses do.
#pragma once
#include <functional>

#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"

class PlayerHumanoid;

class CoverFade : public Component {
    COMPONENT(CoverFade, Component)
public:
    Ref<PlayerHumanoid> Player;
    std::vector<int> CoverLayers{0, 10};

    using Visit = std::function<void(const Collider&)>;

    // Where a ball on its way meets the first thing that doesn't fade; `visit` hears of those that do.
    static std::optional<Hit> FindWall(Vec3 from, float radius, Vec3 way, const QueryFilter& filter,
                                       const Visit& visit = {});
    static Ref<MeshRenderer> FindFading(const Collider& collider);  // none: a wall, the ground

    void OnLateFrame() override;
    void OnDisabled() override;

private:
    struct Look {
        Ref<MeshRenderer> Renderer;
        float Gone = 0;  // 0 to 1
        bool IsBetween = false, IsNear = false;
    };
    void Add(const Collider& collider, bool isBetween);
    void Show(Look& look);

    std::vector<Look> _looks;
};
