// Flies a camera from target to target in a queue, without virtual cameras.
#pragma once
#include <deque>

#include "engine/render/camera/Camera.h"

class MainCamera : public Component {
    COMPONENT(MainCamera, Component)
public:
    struct TargetData {
        Ref<SceneObject> Object;
        float LockTime = 0;      // minimum seconds with this target, including the way there
        double SelectTime = -1;  // game time when the camera set out; -1: not yet
        float MoveTime = 0;      // seconds that the way there takes
    };

    bool MainInstance = true;
    Hook<> PositioningEndEvent;  // the camera has its place for this frame
    Ref<SceneObject> StartTarget;
    Ref<Camera> RenderCamera;  // the one on this object
    Curve MoveCurve{{{0, 0, 0, 0}, {0.5f, 0.5f, 1.6602387f, 1.6602387f}, {1, 1, 0, 0}}};

    // Next: after the targets that already wait. Force: now, and the waiting ones are dropped. AndReturn:
    // then back to the target that was set last.
    void SetTargetNext(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetForce(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetNextAndReturn(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetForceAndReturn(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetLookTarget(Ref<SceneObject> lookTarget, float moveTime);  // overrides the target's rotation
    void ApplyPositionForce();

    Ref<SceneObject> GetTarget() const { return _targetData.Object; }
    bool IsAtDestination() const { return _targetData.Object && _movementValue == 1; }
    bool IsLookAtDestination() const { return _lookTarget.Object && _lookValue == 1; }
    bool TryGetLastTargetData(TargetData& last) const { return bool((last = _lastTargetData).Object); }

    void OnCreated() override;
    void OnFrame() override;
    void OnLateFrame() override;

private:
    using SetTarget = void (MainCamera::*)(Ref<SceneObject>, float, float);
    void SetAndReturn(SetTarget, const Ref<SceneObject>& target, float moveTime, float lockTime);
    void Move();
    void Turn();

    std::deque<TargetData> _targetsSequense;
    TargetData _targetData, _lastTargetData, _lookTarget;
    float _movementValue = 0, _lookValue = 0;
    Pose _start;
};
