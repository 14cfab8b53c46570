/*
 * Walks the dog to a point: the routine moves it while OnFrame turns it and informs the animator.
 * IsMoving connects the two, and GoTo replaces a walk under way, whose DestinationEvent is then
 * never sent.
 */
#include "game/ambient/DogBot.h"

DESCRIBE(DogBot) {
    FIELDS(GetAnimator, MoveSpeed, DestinationEvent);
    NEEDS(GetAnimator);
    METHODS(GoTo);
}

static constexpr float kTurnSpeed = 20;  // degrees per second

void DogBot::GoTo(Ref<SceneObject> point) {
    StopRoutine(_moveCor);
    IsMoving = false;
    _targetPoint = point;
    StartRoutine(_moveCor, Walk());
}

Routine DogBot::Walk() {
    IsMoving = true;
    // Compares squares, so the limit is 0.00001 metres. The point's position is read anew each
    // frame, so a moving target is followed.
    while (SquaredDistance(Obj().Position(), _targetPoint->Position()) >= 1e-10f) {
        Obj().SetPosition(MoveToward(Obj().Position(), _targetPoint->Position(), MoveSpeed * Time::Delta));
        co_await NextFrame{};
    }
    IsMoving = false;
    DestinationEvent.Invoke();
}

void DogBot::OnFrame() {
    GetAnimator->SetBool("IsMoving", IsMoving);
    if (!IsMoving || !_targetPoint) return;
    Vec3 way = _targetPoint->Position() - Obj().Position();
    // At the target there is no direction left to look in.
    if (Dot(way, way) < 1e-10f) return;
    Quat wanted = LookRotation(way, Obj().Up());
    float angle = Angle(Obj().Rotation(), wanted);
    Obj().SetRotation(Slerp(Obj().Rotation(), wanted, Progress(kTurnSpeed * Time::Delta, angle)));
}
