// Places from which the picture could be taken. The brain on the real camera shows the one with the highest
// priority and glides from one to the next.
#pragma once
#include "engine/core/World.h"

namespace eng {

struct CameraShot {
    Pose Place;
    float FieldOfView = 50;  // degrees up and down
};
CameraShot Mix(const CameraShot& a, const CameraShot& b, float t);

class VirtualCameraBase : public Component {
    COMPONENT(VirtualCameraBase, Component)
public:
    int Priority = 10;  // of equals the one that was enabled or raised last is shown

    // What is seen from here now. Asked once in each frame in which this camera has a part in the picture.
    virtual CameraShot Take(float seconds) = 0;

    void OnEnabled() override;
    void OnDisabled() override;
};

// Looks along its object's z from where the object is. Code may move the object at any time; with something
// to look at or to follow the camera moves it itself, so whoever moves it next goes on from there.
class VirtualCamera : public VirtualCameraBase {
    COMPONENT(VirtualCamera, VirtualCameraBase)
public:
    float FieldOfView = 50;                            // degrees up and down
    Ref<SceneObject> LookAt;                           // kept in the middle of the picture
    float HorizontalDamping = 0, VerticalDamping = 0;  // seconds until it has turned to what it looks at
    Ref<SceneObject> Follow;
    Vec3 FollowOffset;        // from it, in the world's axes
    float FollowDamping = 0;  // seconds until it has caught up
    Vec2 Aside;  // where its middle is seen: from that of the picture, in parts of the picture's height

    CameraShot Take(float seconds) override;

private:
    uint64_t _lastFrame = 0;  // in which it had a part in the picture
};

}  // namespace eng
