#include "game/levels/props/Doors.h"

DESCRIBE(GarageDoor) {
    FIELDS(Closed, Open, MoveSpeed, State);
    METHODS(SetState);
}
DESCRIBE(OpenableDoor) {
    FIELDS(Door, OpenTime, CloseTime, OpenAngle, Axis, UseOpenCurve, OpenCurve, _isOpen);
    NEEDS(Door);
    METHODS(Open, Close);
}
DESCRIBE(SimpleDoor) {
    FIELDS(TransitionSpeed, OpenedRotation, ClosedRotation);
    METHODS(Open, Close);
}

void GarageDoor::OnFrame() {
    Obj().SetLocalPosition(Lerp(Open, Closed, Clamp01(currentState)));
    currentState += (State - currentState) * Clamp01(MoveSpeed * Time::Delta);
}

void OpenableDoor::OnCreated() {
    if (Door) _originalRotation = EulerAngles(Door->LocalRotation());
    _openValue = _isOpen;
}

void OpenableDoor::OnFrame() {
    if (!Door) return;
    float seconds = _isOpen ? OpenTime : CloseTime;
    _openValue = MoveToward(_openValue, _isOpen, seconds > 0 ? Time::Delta / seconds : 1);
    float shown = Clamp01(UseOpenCurve ? OpenCurve.At(_openValue) : _openValue);
    Vec3 turn = _originalRotation;
    if (Axis == AxisType::X) turn.x += OpenAngle * shown;
    if (Axis == AxisType::Y) turn.y += OpenAngle * shown;
    if (Axis == AxisType::Z) turn.z += OpenAngle * shown;
    Door->SetLocalRotation(Euler(turn));
}

// The scene may already have called Open or Close.
void SimpleDoor::OnStarted() {
    if (!TargetRotation) TargetRotation = EulerAngles(Obj().LocalRotation());
}

void SimpleDoor::OnFrame() {
    float part = Clamp01(TransitionSpeed * Time::Delta);
    Obj().SetLocalRotation(Slerp(Obj().LocalRotation(), Euler(*TargetRotation), part));
}
