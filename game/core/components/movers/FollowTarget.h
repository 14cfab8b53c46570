// Follows something: the point at which a bot aims, a sign over a head.
#pragma once

class FollowTarget : public Component {
    COMPONENT(FollowTarget, Component)
public:
    Ref<SceneObject> Target;
    Vec3 Offset;                             // metres along the world's axes
    float FollowSpeed = 0;                   // per second; 0: it stays, 60 and more: it is always there
    bool Position = true, Rotation = false;  // what follows

    void ForceApply();  // at once

    void OnLateFrame() override;

private:
    void Approach(float part);
};
