/*
 * Shows and ends a car that a SplineWalker moves. Each frame it derives everything from how far
 * the car really went: the body's dip, the steering and the rolling of the wheels. Damage that
 * passes the filter lowers the health, and the last hit stops the walker and turns the car into a
 * wreck that keeps the latest movement.
 */
#include "game/enemies/vehicles/BotCarController.h"

#include "game/core/Order.h"

DESCRIBE(BotCarController) {
    FIELDS(StartPath, Health, ReceiveDamageFilter, DestroyEvent, SuspensionDistance, Wheels, Walker, Body,
           Renderers, ExplodedEffect, ExplodedMaterial, ExplodeVelocity, ExplodeVelocityUp, SteerSpeed,
           SteerFactor, BrakeBodyAngle);
    NEEDS(Walker);
    METHODS(SetPath);
    ORDER(Order::Vehicles);
}

void BotCarController::OnCreated() {
    Walker->SetEnabled(false);
}
void BotCarController::OnStarted() {
    if (StartPath) SetPath(StartPath);
    // Without this the first frame would take the car's whole heading for a turn and swing the
    // wheels.
    _steering.LastHeading = EulerAngles(Obj().Rotation()).y;
    for (Wheel& wheel : Wheels) wheel.StartAnyhow(_steering.Angle);
}

// ---- It drives
void BotCarController::SetPath(Ref<Spline> path) {
    if (IsAlive()) Walker->Begin(path);
}

void BotCarController::OnFrame() {
    // Speeds are divided by the frame's time, so a frame without any is skipped.
    if (Time::Delta <= 0) return;
    // The exchange stores the new position and gives back the old one, leaving this frame's
    // travel.
    _moveDelta = Obj().Position() - std::exchange(_lastPosition, Obj().Position());
    Dip(Length(_moveDelta) / Time::Delta);
    _steering.Follow(EulerAngles(Obj().Rotation()).y, SteerFactor, SteerSpeed);
    for (Wheel& wheel : Wheels) {
        wheel.Stand(_steering.Angle, Obj().Up(), SuspensionDistance, Obj());
        wheel.Roll(Dot(_moveDelta, Obj().Forward()));
    }
}

void BotCarController::Dip(float speed) {
    constexpr float kMoves = 1, kBrakes = 0.2f, kSoftness = 6;
    // Stored even without a body. Slowing from 10 to 9.9 metres a second within 0.02 seconds is a
    // loss of 5, well over kBrakes, so the body dips.
    float loss = (std::exchange(_previousSpeed, speed) - speed) / Time::Delta;
    if (!Body) return;
    // At walking pace or slower the goal is level again, so a car that stands doesn't stay dipped.
    float angle = speed > kMoves && loss > kBrakes ? BrakeBodyAngle : 0;
    Body->SetLocalRotation(
        Slerp(Body->LocalRotation(), AxisAngle({1, 0, 0}, angle), Clamp01(Time::Delta * kSoftness)));
}

// ---- It ends
DamageResult BotCarController::OnDamage(DamageData hit) {
    bool isFelt = ReceiveDamageFilter == DamageTypes::None || hit.Type == ReceiveDamageFilter;
    if (!IsAlive() || !isFelt) return DamageResult::Rejected;
    Health -= hit.Value;
    if (Health < 1) {
        // Set to 0 because IsAlive would still take a remainder of 0.5 for a living car; the
        // listeners below already find it destroyed.
        Health = 0;
        DestroyEvent.Invoke();
        ConditionEvent.Raise(this);
        OnAfterDestroy(hit);
    }
    return DamageResult::Applied;
}

void BotCarController::OnAfterDestroy(const DamageData& hit) {
    if (ExplodedEffect) ExplodedEffect->SetActive(true);
    Walker->SetEnabled(false);
    VehicleWreck::BlowUp(Obj(), _moveDelta, Renderers, ExplodedMaterial);
    auto body = Obj().GetComponent<Rigidbody>();
    // With the filter at none, other kinds of damage can destroy the car too; they leave out this
    // push.
    if (body && hit.Type == DamageTypes::Explosion)
        body->AddForceAt(hit.Direction * ExplodeVelocity + Vec3{0, ExplodeVelocityUp, 0}, hit.Point,
                         ForceMode::VelocityChange);
}
