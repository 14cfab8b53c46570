/*
 * Small components that turn or move their object a little each frame, scaled by the frame's time.
 * The rotators and the look-at work directly in their frame methods, while Openable runs a routine
 * that remembers how far it has come.
 */
#include "game/core/components/Rotators.h"

DESCRIBE(LookAtController) {}
DESCRIBE(Openable) {
    FIELDS(OpenPosition, OpenTurn, Duration, OpenedEvent, ClosedEvent);
    METHODS(Open, Close);
}
DESCRIBE(AxisRotator) {
    FIELDS(Speeds, StopAtZero, MaxStopTime);
    METHODS(Play, Stop);
}
DESCRIBE(AxisRotate) {
    FIELDS(Rotation);
}
DESCRIBE(SimpleLookAt) {
    FIELDS(Target);
}

// The new turn is multiplied on the right, so it is about the object's own axes.
static void Turn(SceneObject& object, Vec3 degrees) {
    object.SetLocalRotation(object.LocalRotation() * Euler(degrees));
}

void AxisRotator::OnFrame() {
    if (IsPlaying) return Turn(Obj(), Speeds * Time::Delta);
    if (!StopAtZero) return;
    Vec3 angles = EulerAngles(Obj().Rotation());
    Obj().SetRotation(Euler({RotateAxisToZero(angles.x, Speeds.x), RotateAxisToZero(angles.y, Speeds.y),
                             RotateAxisToZero(angles.z, Speeds.z)}));
}

// On in the direction in which it turned: each frame takes the same part of what is left.
float AxisRotator::RotateAxisToZero(float angle, float speed) const {
    // A positive speed goes up to 360 and a negative one down to 0. From 270 degrees with a part
    // of 0.1, the first gives 270 + 9 = 279, the second 270 - 27 = 243.
    float rest = speed > 0 ? 360 - angle : angle;
    if (speed == 0 || angle == 0) return angle;
    float part = Progress(Time::Delta, MaxStopTime);
    // Returns 0 and not 360, so that the next frame finds the axis at rest.
    if (part >= 1) return 0;
    return speed > 0 ? angle + rest * part : angle - rest * part;
}

void AxisRotate::OnFrame() {
    Turn(Obj(), Rotation * Time::Delta);
}

// Runs in the late step, so moves that the target made in OnFrame are already included.
void SimpleLookAt::OnLateFrame() {
    if (Target) Obj().LookAt(Target->Position());
}

// ---- From one place to another
Routine Openable::Move(float target) {
    while (_part != target) {
        // Starts from the current part, so a door that is closed halfway through opening turns
        // back from where it is.
        _part = MoveToward(_part, target, Progress(Time::Delta, Duration));
        float way = SmoothStep(_part);
        Obj().SetLocalPosition(_closed.Position + OpenPosition * way);
        Obj().SetLocalRotation(_closed.Rotation * Euler(OpenTurn * way));
        co_await NextFrame{};
    }
    if (target > 0) OpenedEvent.Invoke();
    else ClosedEvent.Invoke();
}
