// Places from which the picture could be taken. The brain on the real camera shows the one with the highest
// priority and glides from one to the next.
#pragma once
#include "engine/core/World.h"

namespace eng {

struct CameraShot {
    Pose Place;
    float FieldOfView = 50;  // vertical, in degrees
};
CameraShot Mix(const CameraShot& a, const CameraShot& b, float t);

class VirtualCameraBase : public Component {
    COMPONENT(VirtualCameraBase, Component)
public:
    int Priority = 10;  // among equals, the camera that was enabled or raised last is shown

    // The view from here now. Called once in each frame in which this camera contributes to the picture.
    virtual CameraShot Take(float seconds) = 0;

    void OnEnabled() override;
    void OnDisabled() override;
};

// Looks along its object's z. Code may move the object at any time. With LookAt or Follow the camera also
// moves it, starting from wherever the object is.
class VirtualCamera : public VirtualCameraBase {
    COMPONENT(VirtualCamera, VirtualCameraBase)
public:
    float FieldOfView = 50;                            // vertical, in degrees
    Ref<SceneObject> LookAt;                           // kept in the middle of the picture
    float HorizontalDamping = 0, VerticalDamping = 0;  // seconds until the camera has turned to LookAt
    Ref<SceneObject> Follow;
    Vec3 FollowOffset;        // from the followed object, in the world's axes
    float FollowDamping = 0;  // seconds until it has caught up
    Vec2 Aside;  // where the point straight ahead is seen: from the picture's middle, in parts of its height

    CameraShot Take(float seconds) override;

private:
    uint64_t _lastFrame = 0;  // the last frame in which the camera contributed to the picture
};

}  // namespace eng
