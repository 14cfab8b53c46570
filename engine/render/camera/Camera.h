// Looks along its object's z. Of those without a target the one that was enabled last is the eye of the
// picture.
#pragma once
#include "engine/assets/Texture.h"
#include "engine/render/Frame.h"

namespace eng {

class Camera : public Component {
    COMPONENT(Camera, Component)
public:
    float FieldOfView = 50;  // degrees up and down
    float Near = 0.15f, Far = 600;
    Ref<Texture> Target;  // draws what it sees there, in the texture's size, on a clear ground
    // Meshes on a layer are not seen beyond its distance; 0: as far as the camera sees.
    std::array<float, 32> LayerDistances{};

    View Eye() const;
    static Camera* Main();                     // none when no camera is enabled
    static const std::vector<Camera*>& All();  // that are enabled

    // Where a point of the world is seen: pixels, as the interface counts them, and metres in front of the
    // camera. What lies behind it has a depth below 0 and a place on the screen that means nothing.
    Vec3 ToScreen(Vec3 point) const;
    bool Shows(Vec3 point) const;  // it lies in the picture; something may stand before it
    struct SightLine {
        Vec3 From, Direction;
    };
    SightLine Through(Vec2 screenPoint) const;  // from the camera through what is seen there

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
