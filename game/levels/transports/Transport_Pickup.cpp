#include "game/levels/transports/Transport_Pickup.h"

#include "engine/math/Random.h"
#include "game/core/Order.h"
#include "game/levels/props/Doors.h"

DESCRIBE(Transport_Pickup) {
    FIELDS(StartPath, LeftDoor, Body, BodyShakeMaxAngles, BodyShakeSpeed, Wheels, Walker, StartBrakeDistance,
           BrakeBodyAngle, SteerSpeed, SteerFactor, Health, SetOutEvent, DestroyEvent, DestinationEvent,
           Renderers, ExplodedMaterial);
    NEEDS(Walker);
    METHODS(SetPath, DoorOpen, DoorClose);
    ORDER(Order::Vehicles);
}

void Transport_Pickup::OnCreated() {
    Walker->CompletedEvent.Add(this, &Transport_Pickup::OnDestination);
}
void Transport_Pickup::OnStarted() {
    if (StartPath) SetPath(StartPath);
    _steering.LastHeading = EulerAngles(Obj().Rotation()).y;
    for (Wheel& wheel : Wheels) wheel.StartAnyhow(_steering.Angle);
}

void Transport_Pickup::DoorOpen() {
    if (LeftDoor) LeftDoor->Open();
}
void Transport_Pickup::DoorClose() {
    if (LeftDoor) LeftDoor->Close();
}

// ---- It drives
void Transport_Pickup::SetPath(Ref<Spline> path) {
    if (!IsAlive()) return;
    Walker->Begin(path);
    SetOutEvent.Invoke();
}

void Transport_Pickup::OnFrame() {
    constexpr float kReach = 2;
    if (Time::Delta <= 0) return;
    _moveDelta = Obj().Position() - std::exchange(_lastPosition, Obj().Position());
    float ahead = Dot(_moveDelta, Obj().Forward());
    _steering.Follow(EulerAngles(Obj().Rotation()).y, SteerFactor, SteerSpeed);
    for (Wheel& wheel : Wheels) {
        bool isOnGround = wheel.Stand(_steering.Angle, {0, 1, 0}, kReach, Obj());
        if (!isOnGround) wheel.Visual->SetLocalPosition({});  // beside the road
        wheel.Roll(ahead);
    }
    if (Body) Sway(ahead / Time::Delta);
}

void Transport_Pickup::Sway(float speed) {
    constexpr float kMoves = 1, kDipSpeed = 4;
    bool moves = speed > kMoves;
    bool brakes =
        moves && Walker->Spline && Walker->Spline->Length(Walker->NormalizedT, 1) < StartBrakeDistance;
    _brakeAngle += ((brakes ? BrakeBodyAngle : 0) - _brakeAngle) * Clamp01(Time::Delta * kDipSpeed);
    if (moves && SquaredDistance(_bodyShakeAngles, _bodyShakeAnglesTarget) < 1e-10f)
        _bodyShakeAnglesTarget = {Random::Range(-BodyShakeMaxAngles, BodyShakeMaxAngles), 0,
                                  Random::Range(-BodyShakeMaxAngles, BodyShakeMaxAngles)};
    _bodyShakeAngles =
        MoveToward(_bodyShakeAngles, moves ? _bodyShakeAnglesTarget : Vec3{}, BodyShakeSpeed * Time::Delta);
    Body->SetLocalRotation(Euler(_bodyShakeAngles) * AxisAngle({1, 0, 0}, _brakeAngle));
}

// ---- It ends
DamageResult Transport_Pickup::OnDamage(DamageData hit) {
    if (!IsAlive()) return DamageResult::Rejected;
    Health -= hit.Value;
    if (Health < 1) {
        Health = 0;
        DestroyEvent.Invoke();
        OnAfterDestroy();
    }
    return DamageResult::Applied;
}

void Transport_Pickup::OnAfterDestroy() {
    Walker->SetEnabled(false);
    VehicleWreck::BlowUp(Obj(), _moveDelta, Renderers, ExplodedMaterial);
}
