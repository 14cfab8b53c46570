// Fades crates, low walls and pillars between the player and his camera into a fine pattern, and cuts open
// what is near the camera. So the camera needn't avoid them, only walls and houses.
#pragma once
#include <functional>

#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/Layers.h"

class PlayerHumanoid;

class CoverFade : public Component {
    COMPONENT(CoverFade, Component)
public:
    Ref<PlayerHumanoid> Player;
    std::vector<int> CoverLayers{Layers::Default, Layers::Ground};

    using Visit = std::function<void(const Collider&)>;

    // Casts a ball along `way` and returns the first hit that doesn't fade. `visit` gets those that do.
    static std::optional<Hit> FindWall(Vec3 from, float radius, Vec3 way, const QueryFilter& filter,
                                       const Visit& visit = {});
    static Ref<MeshRenderer> FindFading(const Collider& collider);  // none for walls and the ground

    void OnLateFrame() override;
    void OnDisabled() override;

private:
    struct Look {
        Ref<MeshRenderer> Renderer;
        float Gone = 0;  // 0 to 1
        bool IsBetween = false, IsNear = false;
    };
    void Add(const Collider& collider, bool isBetween);
    void Add(const Ref<MeshRenderer>& renderer, bool isBetween);
    void Show(Look& look);

    std::vector<Look> _looks;
};
