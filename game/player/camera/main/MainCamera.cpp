#include "game/player/camera/main/MainCamera.h"

#include "game/core/Order.h"

DESCRIBE(MainCamera) {
    FIELDS(MainInstance, PositioningEndEvent, StartTarget, RenderCamera, MoveCurve);
    METHODS(SetTargetNext, SetTargetForce, SetTargetNextAndReturn, SetTargetForceAndReturn, SetLookTarget,
            ApplyPositionForce);
    LATE_ORDER(LateOrder::CameraRig);
}

void MainCamera::OnCreated() {
    if (!RenderCamera) RenderCamera = Obj().GetComponent<Camera>();
    if (StartTarget) SetTargetForce(StartTarget, 0, 0);
}

// ---- Targets
void MainCamera::SetTargetNext(Ref<SceneObject> target, float moveTime, float lockTime) {
    if (!target) return LogError(*this, "target in null");
    _lastTargetData = {.Object = target, .LockTime = lockTime, .MoveTime = moveTime};
    _targetsSequense.push_back(_lastTargetData);
}
void MainCamera::SetTargetForce(Ref<SceneObject> target, float moveTime, float lockTime) {
    if (!target) return LogError(*this, "target in null");
    _targetsSequense.clear();
    _targetData = {};
    SetTargetNext(target, moveTime, lockTime);
}

void MainCamera::SetTargetNextAndReturn(Ref<SceneObject> target, float moveTime, float lockTime) {
    SetAndReturn(&MainCamera::SetTargetNext, target, moveTime, lockTime);
}
void MainCamera::SetTargetForceAndReturn(Ref<SceneObject> target, float moveTime, float lockTime) {
    SetAndReturn(&MainCamera::SetTargetForce, target, moveTime, lockTime);
}
void MainCamera::SetAndReturn(SetTarget set, const Ref<SceneObject>& target, float moveTime, float lockTime) {
    if (!target) return LogError(*this, "target is null");
    if (!_lastTargetData.Object) return LogError(*this, "last target is null");
    TargetData back = _lastTargetData;
    (this->*set)(target, moveTime, lockTime);
    SetTargetNext(back.Object, back.MoveTime, back.LockTime);
}

void MainCamera::SetLookTarget(Ref<SceneObject> lookTarget, float moveTime) {
    _lookValue = 0;
    _start.Rotation = Obj().Rotation();
    _lookTarget = {.Object = lookTarget, .MoveTime = moveTime};
}
void MainCamera::ApplyPositionForce() {
    if (_targetData.Object) Obj().SetPose(_targetData.Object->Pose());
}

// ---- Each frame
void MainCamera::OnFrame() {
    bool stays = Time::Now - _targetData.SelectTime < _targetData.LockTime || _movementValue < 1;
    if ((_targetData.Object && stays) || _targetsSequense.empty()) return;
    _targetData = _targetsSequense.front();
    _targetsSequense.pop_front();
    _targetData.SelectTime = Time::Now;
    _movementValue = 0;
    _start.Position = Obj().Position();
    if (_lookTarget.Object) return;
    _lookValue = 0;
    _start.Rotation = Obj().Rotation();
}

void MainCamera::OnLateFrame() {
    if (_targetData.Object) Move();
    Turn();
    PositioningEndEvent.Invoke();
}

void MainCamera::Move() {
    _movementValue = Clamp01(_movementValue + Progress(Time::Delta, _targetData.MoveTime));
    float way = _targetData.MoveTime > 0 ? Clamp01(MoveCurve.At(_movementValue)) : 1;
    Obj().SetPosition(Lerp(_start.Position, _targetData.Object->Position(), way));
}

void MainCamera::Turn() {
    const TargetData& leading = _lookTarget.Object ? _lookTarget : _targetData;
    if (!leading.Object) return Obj().SetRotation({});
    _lookValue = Clamp01(_lookValue + Progress(Time::Delta, leading.MoveTime));
    Quat goal = _lookTarget.Object ? LookRotation(leading.Object->Position() - Obj().Position())
                                   : leading.Object->Rotation();
    Obj().SetRotation(Slerp(_start.Rotation, goal, Clamp01(MoveCurve.At(_lookValue))));
}
