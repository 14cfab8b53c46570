// Follows a place. When the place or the manner changes, it goes over from where it is.
#pragma once

class TransformFollowSwitcher : public Component {
    COMPONENT(TransformFollowSwitcher, Component)
public:
    enum class ChangeType { Immediately, Seconds, SecondsDamp, Speed, Manual, SmoothDamp };

    Curve TransitCurve;  // of the way there; without keys it is even
    bool AutoUpdate = true;

    // The factor: seconds, or the way's parts per second for Speed. The same target and manner again change
    // nothing, unless forced.
    void SetTarget(Ref<SceneObject> target, ChangeType type, float changeFactor, bool force = false);
    void SetValue(float factor) { _changeValue = Clamp01(factor); }  // for Manual
    void ManualUpdate();
    void ApplyCurrentTargetTransformForce();
    void Cancel() { _target = nullptr; }

    void OnFrame() override {
        if (AutoUpdate) ManualUpdate();
    }

private:
    void Blend(float part);

    Ref<SceneObject> _target;
    ChangeType _changeType = ChangeType::Immediately;
    float _changeFactor = 0, _changeValue = 0;
    Pose _start;
    float _dampVelocity = 0;
    Vec3 _dampVectorVelocity;
};

ENUM(TransformFollowSwitcher::ChangeType, Immediately, Seconds, SecondsDamp, Speed, Manual, SmoothDamp)

struct SmoothDampRotation {
    // Turns one thing to another like a spring. The caller keeps the speed.
    static void Damp(SceneObject& controlled, const SceneObject& target, float& dampVelocity,
                     float smoothTime, float maxSpeed = 100000);
};
