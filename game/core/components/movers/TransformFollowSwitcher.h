// Follows a target. When the target or the way of following changes, it moves over from where it is.
#pragma once

class TransformFollowSwitcher : public Component {
    COMPONENT(TransformFollowSwitcher, Component)
public:
    enum class ChangeType { Immediately, Seconds, SecondsDamp, Speed, Manual, SmoothDamp };

    Curve TransitCurve;  // shapes the way to the target; without keys the speed is even
    bool AutoUpdate = true;

    // `changeFactor` is in seconds; for Speed, it is the fraction of the way per second. Setting the same
    // target and type again changes nothing, unless forced.
    void SetTarget(Ref<SceneObject> target, ChangeType type, float changeFactor, bool force = false);
    void SetValue(float factor) { _changeValue = Clamp01(factor); }  // only for Manual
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
    // Turns `controlled` to the rotation of `target` like a spring. The caller stores the speed.
    static void Damp(SceneObject& controlled, const SceneObject& target, float& dampVelocity,
                     float smoothTime, float maxSpeed = 100000);
};
