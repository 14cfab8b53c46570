// Looks along its object's z. The screen shows the view of the camera that was enabled last, not counting
// cameras with a target.
#pragma once
#include "engine/assets/Texture.h"
#include "engine/render/Frame.h"

namespace eng {

class Camera : public Component {
    COMPONENT(Camera, Component)
public:
    float FieldOfView = 50;  // vertical, in degrees
    float Near = 0.15f, Far = 600;
    Ref<Texture> Target;  // the camera draws into this texture, in its size, on a clear background
    // Meshes on a layer are not seen beyond its distance; 0: as far as the camera sees.
    std::array<float, 32> LayerDistances{};

    View Eye() const;
    static Camera* Main();                     // null when no camera is enabled
    static const std::vector<Camera*>& All();  // all enabled cameras

    // Where a point of the world is seen: pixels, as the interface counts them, and metres in front of the
    // camera. A point behind the camera has a depth below 0 and a meaningless place on the screen.
    Vec3 ToScreen(Vec3 point) const;
    bool Shows(Vec3 point) const;  // the point lies in the picture, but may be hidden by something
    struct SightLine {
        Vec3 From, Direction;
    };
    SightLine Through(Vec2 screenPoint) const;  // from the camera through that point of the screen

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
