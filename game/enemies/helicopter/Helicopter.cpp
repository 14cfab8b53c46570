#include "game/enemies/helicopter/Helicopter.h"

#include "engine/math/Random.h"
#include "game/core/events/GameEvents.h"

DESCRIBE(Helicopter) {
    FIELDS(Health, MaxHealth, Rotor, Rotor2, RotorView, Rotor2View, RotorSpeedView, Rotor2SpeedView, RotorRPM,
           Tail, Renderers, MotorAudio, AltitudeRange, AltitudeChangeSpeed, RollAndleRange, RollChangeSpeed,
           OnDestroyObject, DestroyedTexture, DestroyHorizontalMaxVelocity, DestroyTailVelocity,
           DestroyAngularMaxVelocity, DestroyRotorInertia, BurningTime, DeadEvent, EndBurningEvent);
}

void Helicopter::OnCreated() {
    _rigidbody = Obj().GetComponent<Rigidbody>();
    if (MotorAudio) _audioVolume = std::exchange(MotorAudio->Volume, 0);
}

// ---- It flies
Routine Helicopter::Hover() {
    Vec3 position = Obj().LocalPosition();
    Quat rotation = Obj().LocalRotation();
    constexpr float kFadeIn = 0.25f;  // of the volume in a second
    float bob = 0, roll = 0;
    while (true) {
        bob += Time::Delta * AltitudeChangeSpeed;
        roll += Time::Delta * RollChangeSpeed;
        Obj().SetLocalPosition(position + Vec3{0, std::sin(bob) * AltitudeRange, 0});
        Obj().SetLocalRotation(rotation * AxisAngle({0, 0, 1}, RollAndleRange * std::sin(roll)));
        if (MotorAudio)
            MotorAudio->Volume = MoveToward(MotorAudio->Volume, _audioVolume, kFadeIn * Time::Delta);
        co_await NextFrame{};
    }
}

void Helicopter::OnFrame() {
    TurnRotors();
    if (IsAlive()) return;
    constexpr float kRotorBrake = 2, kPitchLoss = 0.2f;  // each second
    RotorRPM = MoveToward(RotorRPM, 0, kRotorBrake * Time::Delta);
    if (MotorAudio) MotorAudio->Pitch = MoveToward(MotorAudio->Pitch, 0, kPitchLoss * Time::Delta);
}

void Helicopter::TurnRotors() {
    auto turn = [&](const Ref<SceneObject>& rotor, Vec3 axis) {
        if (rotor)
            rotor->SetLocalRotation(
                Normalized(rotor->LocalRotation() * AxisAngle(axis, RotorRPM * 360 * Time::Delta)));
    };
    turn(Rotor, {0, 1, 0});
    turn(Rotor2, {1, 0, 0});
    for (const Ref<MeshRenderer>& atRest : {RotorView, Rotor2View})
        if (atRest) atRest->SetEnabled(!IsAlive());
    for (const Ref<MeshRenderer>& blurred : {RotorSpeedView, Rotor2SpeedView})
        if (blurred) blurred->SetEnabled(IsAlive());
}

// ---- It falls
DamageResult Helicopter::OnDamage(DamageData hit) {
    constexpr float kStrongEnough = 100;
    if (!IsAlive() || hit.Type != DamageTypes::Explosion || hit.Value <= kStrongEnough)
        return DamageResult::Rejected;
    Health = 0;
    GameEvents::ActorDead.Raise(hit);
    StopAllRoutines();
    StartRoutine(Fall());
    return DamageResult::Applied;
}

Routine Helicopter::Fall() {
    co_await NextFixedStep{};
    DeadEvent.Invoke();
    for (const Ref<MeshRenderer>& part : Renderers)
        if (part) part->OwnMaterial().Map = DestroyedTexture;
    if (OnDestroyObject) OnDestroyObject->SetActive(true);
    co_await NextFrame{};
    if (Tail) BreakTailOff();
    if (_rigidbody) LetGo();
    co_await Seconds{BurningTime};
    EndBurningEvent.Invoke();
    _isComplete = true;
    if (!_rigidbody) co_return;
    constexpr float kSlow = 0.2f;  // metres per second
    while (Length(_rigidbody->Velocity()) > kSlow) co_await NextFrame{};
    _rigidbody->SetKinematic(true);  // so that passers-by can't push it about
}

void Helicopter::BreakTailOff() {
    Tail->Obj().SetParentKeepingWorld(nullptr);
    Tail->SetKinematic(false);
    Tail->SetVelocity(Obj().Forward() * -DestroyTailVelocity);
}

void Helicopter::LetGo() {
    auto any = [](float most) { return Random::Range(-most, most); };
    _rigidbody->SetKinematic(false);
    Vec3 spin{any(DestroyAngularMaxVelocity), -DestroyRotorInertia, any(DestroyAngularMaxVelocity)};
    _rigidbody->SetAngularVelocity(spin * (1 / kRadians));
    _rigidbody->SetVelocity({any(DestroyHorizontalMaxVelocity), 0, any(DestroyHorizontalMaxVelocity)});
}
