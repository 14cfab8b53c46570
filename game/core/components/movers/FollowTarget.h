// Follows something: the point at which a bot aims, a sign over a head.
#pragma once

class FollowTarget : public Component {
    COMPONENT(FollowTarget, Component)
public:
    Ref<SceneObject> Target;
    Vec3 Offset;                             // metres along the world's axes
    float FollowSpeed = 0;                   // per second; 0: doesn't follow, 60 and more: without delay
    bool Position = true, Rotation = false;  // what it copies from the target

    void ForceApply();  // moves to the target at once

    void OnLateFrame() override;

private:
    void Approach(float part);
};
