#include "game/levels/props/Doors.h"

DESCRIBE(GarageDoor) {
    FIELDS(Closed, Open, MoveSpeed, State);
    METHODS(SetState);
}
DESCRIBE(OpenableDoor) {
    FIELDS(Door, OpenTime, CloseTime, OpenAngle, Axis, UseOpenCurve, OpenCurve, _isOpen);
    METHODS(Open, Close);
}
DESCRIBE(SimpleDoor) {
    FIELDS(TransitionSpeed, OpenedRotation, ClosedRotation);
    METHODS(Open, Close);
}

void GarageDoor::OnFrame() {
    Obj().SetLocalPosition(Lerp(Open, Closed, std::clamp(_currentState, 0.f, 1.f)));
    _currentState += (State - _currentState) * std::clamp(MoveSpeed * Time::Delta, 0.f, 1.f);
}

void OpenableDoor::OnCreated() {
    if (Door) _originalRotation = EulerAngles(Door->LocalRotation());
    _openValue = _isOpen;
}

void OpenableDoor::OnFrame() {
    if (!Door) return;
    float seconds = _isOpen ? OpenTime : CloseTime;
    _openValue = MoveToward(_openValue, _isOpen, seconds > 0 ? Time::Delta / seconds : 1);
    float shown = std::clamp(UseOpenCurve ? OpenCurve.At(_openValue) : _openValue, 0.f, 1.f);
    Vec3 turn = _originalRotation;
    if (Axis == AxisType::X) turn.x += OpenAngle * shown;
    if (Axis == AxisType::Y) turn.y += OpenAngle * shown;
    if (Axis == AxisType::Z) turn.z += OpenAngle * shown;
    Door->SetLocalRotation(Euler(turn));
}

// Somebody may have opened it before.
void SimpleDoor::OnStarted() {
    if (!_targetRotation) _targetRotation = EulerAngles(Obj().LocalRotation());
}

void SimpleDoor::OnFrame() {
    float part = std::clamp(TransitionSpeed * Time::Delta, 0.f, 1.f);
    Obj().SetLocalRotation(Slerp(Obj().LocalRotation(), Euler(*_targetRotation), part));
}
