// Flies a camera from target to target in a queue, without virtual cameras.
#pragma once
#include <deque>

#include "engine/render/camera/Camera.h"

class MainCamera : public Component {
    COMPONENT(MainCamera, Component)
public:
    struct TargetData {
        Ref<SceneObject> Object;
        float LockTime = 0;      // seconds that the camera stays with it at least, from setting out on
        double SelectTime = -1;  // game time when that was; -1: not yet
        float MoveTime = 0;      // seconds of the way there
    };

    bool MainInstance = true;
    Hook<> PositioningEndEvent;  // the camera has its place for this frame
    Ref<SceneObject> StartTarget;
    Ref<Camera> RenderCamera;  // the own object's
    Curve MoveCurve{{{0, 0, 0, 0}, {0.5f, 0.5f, 1.6602387f, 1.6602387f}, {1, 1, 0, 0}}};

    // Next: after those that wait already. Force: now, and they are forgotten. AndReturn: then back to the
    // target that was given last.
    void SetTargetNext(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetForce(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetNextAndReturn(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetTargetForceAndReturn(Ref<SceneObject> target, float moveTime, float lockTime);
    void SetLookTarget(Ref<SceneObject> lookTarget, float moveTime);  // turns to it whatever the target says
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
