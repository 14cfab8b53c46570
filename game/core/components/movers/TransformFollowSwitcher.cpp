/*
 * SetTarget records the present pose as the start and resets the progress; each ManualUpdate then
 * brings the object closer to the target in the way that the change type sets. Most types advance
 * _changeValue from 0 to 1 and blend from the start to the target's current pose, so a moving
 * target is still met. Immediately copies the pose, and SmoothDamp works from the object's own
 * pose without the start.
 */
#include "game/core/components/movers/TransformFollowSwitcher.h"

DESCRIBE(TransformFollowSwitcher) {
    FIELDS(TransitCurve, AutoUpdate);
    METHODS(SetTarget, SetValue, ManualUpdate, ApplyCurrentTargetTransformForce, Cancel);
}

void TransformFollowSwitcher::SetTarget(Ref<SceneObject> target, ChangeType type, float changeFactor,
                                        bool force) {
    // Repeating the same target and type doesn't restart the blend, and a new factor is then
    // ignored too, unless forced.
    if (!force && _target && _target == target && type == _changeType) return;
    _target = target;
    _changeType = type;
    _changeFactor = changeFactor;
    // Speeds left over from the previous target would give the new move a jolt.
    _changeValue = _dampVelocity = 0;
    _dampVectorVelocity = {};
    _start = Obj().Pose();
}

void TransformFollowSwitcher::ManualUpdate() {
    if (!_target) return;
    float seconds = Time::Delta;
    switch (_changeType) {
        case ChangeType::Immediately: return ApplyCurrentTargetTransformForce();
        // Uses the value as it is, without time or curve.
        case ChangeType::Manual: return Blend(_changeValue);
        case ChangeType::SmoothDamp:
            Obj().SetPosition(eng::SmoothDamp(Obj().Position(), _target->Position(), _dampVectorVelocity,
                                              _changeFactor, seconds));
            return SmoothDampRotation::Damp(Obj(), *_target, _dampVelocity, _changeFactor, kNoLimit);
        case ChangeType::Seconds:
            // Here the factor is a duration, but for Speed it is a rate: 2 means two seconds here
            // and half a second there.
            _changeValue = std::min(_changeValue + Progress(seconds, _changeFactor), 1.f);
            break;
        case ChangeType::SecondsDamp:
            _changeValue = eng::SmoothDamp(_changeValue, 1, _dampVelocity, _changeFactor, seconds);
            break;
        case ChangeType::Speed: _changeValue = std::min(_changeValue + seconds * _changeFactor, 1.f); break;
    }
    // Without curve keys, the progress is used directly.
    Blend(TransitCurve.Keys.empty() ? _changeValue : TransitCurve.At(_changeValue));
}

void TransformFollowSwitcher::Blend(float part) {
    // A curve may go beyond 0 to 1; the blend stays between the two poses.
    part = Clamp01(part);
    Obj().SetPosition(Lerp(_start.Position, _target->Position(), part));
    Obj().SetRotation(Nlerp(_start.Rotation, _target->Rotation(), part));
}
void TransformFollowSwitcher::ApplyCurrentTargetTransformForce() {
    if (_target) Obj().SetPose(_target->Pose());
}

void SmoothDampRotation::Damp(SceneObject& controlled, const SceneObject& target, float& dampVelocity,
                              float smoothTime, float maxSpeed) {
    float angle = Angle(controlled.Rotation(), target.Rotation());
    // Already aligned; this also prevents a division by zero below.
    if (angle <= 0) return;
    float left = SmoothDamp(angle, 0, dampVelocity, smoothTime, Time::Delta, maxSpeed);
    // Turns the damped angle into a part of the way: if 90 degrees should shrink to 81, the part
    // is 1 - 81 / 90 = 0.1.
    controlled.SetRotation(Slerp(controlled.Rotation(), target.Rotation(), Clamp01(1 - left / angle)));
}
