#include "game/levels/transports/Transport_Motorcycle.h"

#include "engine/physics/Physics.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/animation/RootmotionHook.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/RagdollController.h"
#include "game/core/Order.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/levels/moments/actions/CutPoint_Enter.h"

DESCRIBE(Transport_Motorcycle) {
    FIELDS(DriverTeleport, EnterPoint, SitPosition, EnterAnimationTime, WheelRadius, WheelSpringHeight,
           WheelFront, WheelBack, MoveSpeed, Acceleration, MaxTiltAngle, TiltAngleMultiplier, TiltSpeed,
           PathValueForStartBrake, MinSpeedWhenBrake, Path, MotorAudio, StartEvent, DriverEnteredEvent,
           DriverExitEvent);
    NEEDS(SitPosition, WheelFront, WheelBack, Path);
    METHODS(OnEnter, StopDrive, Crash, SetActivePhysics, SetVelocity, PlaceInStartPosition);
    ORDER(Order::Vehicles);
}

static constexpr float kBlend = 0.25f;  // seconds

void Transport_Motorcycle::OnCreated() {
    if (MotorAudio) MotorAudio->Volume = 0;
    _wheels[0] = {WheelFront, WheelFront->LocalPosition()};
    _wheels[1] = {WheelBack, WheelBack->LocalPosition()};
    if (EnterPoint) EnterPoint->EnterEvent.Add(this, &Transport_Motorcycle::OnEnter);
}
void Transport_Motorcycle::OnStarted() {
    PlaceInStartPosition();
    StartEvent.Invoke();
}
void Transport_Motorcycle::PlaceInStartPosition() {
    if (Path) PlaceOnPath(0);
}
void Transport_Motorcycle::PlaceOnPath(float way) {
    Obj().SetPosition(Path->At(way));
    Obj().SetRotation(LookRotation(Path->Tangent(way)));
}

// ---- Somebody gets on
void Transport_Motorcycle::OnEnter(Ref<Humanoid> user) {
    if (IsOwned) return;
    Driver = user;
    IsOwned = true;
    _driverRootHook = user->Animation->Rootmotion();
    if (!_driverRootHook) _driverRootHook = user->GetAnimator().Obj().AddComponent<RootmotionHook>();
    if (user->Health()) user->Health()->IHealthChangedEvent.Add(this, &Transport_Motorcycle::OnDriverDead);
    StartRoutine(Mount());
}

Ref<SimpleBot> Transport_Motorcycle::Bot() const {
    return Driver->Obj().GetComponent<SimpleBot>();
}

void Transport_Motorcycle::LetMotionCarry(bool carries) {
    if (!_driverRootHook) return;
    _driverRootHook->MoveEvent.RemoveAll(this);
    if (carries) _driverRootHook->MoveEvent.Add(this, &Transport_Motorcycle::OnDriverRootMotion);
}
void Transport_Motorcycle::OnDriverRootMotion(Vec3 way, Quat /*turn*/) {
    Driver->Obj().SetPosition(Driver->Obj().Position() + way);
}

Routine Transport_Motorcycle::Mount() {
    Driver->Obj().SetParentKeepingWorld(SitPosition.Get());
    if (auto bot = Bot()) bot->Stop();
    Driver->PrepareToCutscene();
    co_await NextFrame{};
    if (DriverTeleport) {
        Driver->GetAnimator().Play("Moto_Idle");
    } else {
        LetMotionCarry(true);
        Driver->GetAnimator().CrossFade("Moto_Enter", kBlend);
        co_await Seconds{EnterAnimationTime};
        LetMotionCarry(false);
    }
    DriverEnteredEvent.Invoke();
    StartRoutine(Ride());
}

// ---- He rides
Routine Transport_Motorcycle::Ride() {
    constexpr float kFullSpeedUntil = 0.7f;  // of the path
    IsDriving = true;
    float way = 0, speed = 0, speedBeforeBrake = 0, lean = 0;
    while (way < 1) {
        way = Path->Move(way, speed * Time::Delta);
        Vec3 ahead = Path->Tangent(way);
        float turn = Divide(SignedAngle(Obj().Forward(), ahead), 60 * Time::Delta);
        float leanGoal = std::clamp(-turn * TiltAngleMultiplier, -MaxTiltAngle, MaxTiltAngle);
        lean += (leanGoal - lean) * Clamp01(Time::Delta * TiltSpeed);
        if (way < kFullSpeedUntil)
            speedBeforeBrake = speed = MoveToward(speed, MoveSpeed, Acceleration * Time::Delta);
        else
            speed = Lerp(speedBeforeBrake, MinSpeedWhenBrake,
                         Progress(way - PathValueForStartBrake, 1 - PathValueForStartBrake));
        Obj().SetPosition(Path->At(way));
        Obj().SetRotation(LookRotation(ahead) * AxisAngle({0, 0, 1}, lean));
        co_await NextFrame{};
    }
    co_await Dismount();
}

Routine Transport_Motorcycle::Dismount() {
    constexpr float kStepsBack = 4;  // the step takes 1 / kStepsBack seconds
    Driver->Obj().SetParentKeepingWorld(nullptr);
    LetMotionCarry(true);
    Driver->GetAnimator().CrossFade("Moto_Exit", kBlend);
    co_await Seconds{EnterAnimationTime};
    LetMotionCarry(false);
    SetActivePhysics(true);
    Vec3 goal = EnterPoint ? EnterPoint->Obj().Position() : Driver->Obj().Position();
    SetVelocity(Normalized(Obj().Position() - goal));
    Driver->Motion->Disable();
    Vec3 start = Driver->Obj().Position();
    for (float part = 0; part < 1;) {
        part = MoveToward(part, 1, Time::Delta * kStepsBack);
        Driver->Obj().SetPosition(Lerp(start, goal, part));
        co_await NextFrame{};
    }
    Driver->Motion->Enable();
    Driver->GetAnimator().CrossFade("Idle", kBlend);
    Driver->RestoreFromCutscene();
    if (auto bot = Bot()) bot->Play();
    IsDriving = false;
    DriverExitEvent.Invoke();
}

void Transport_Motorcycle::StopDrive() {
    StopAllRoutines();
    LetMotionCarry(false);
    IsDriving = false;
}

// ---- He is shot
void Transport_Motorcycle::OnDriverDead(float /*health*/) {
    if (Driver->IsAlive()) return;
    StopDrive();
    Crash();
}
void Transport_Motorcycle::Crash() {
    constexpr float kRolling = 1, kTipped = 35;  // metres per second; degrees: upright it would roll on
    if (Length(_velocity) > kRolling) {
        Obj().SetRotation(Obj().Rotation() * AxisAngle({0, 0, 1}, kTipped));
        Obj().SetPosition(Obj().Position() + Vec3{0, 0.12f, 0});  // clear of the ground
    }
    SetActivePhysics(true);
    SetVelocity(_velocity);
    if (Driver && Driver->Body->RagdollController) Driver->Body->RagdollController->ApplyVelocity(_velocity);
}

// ---- Its effects and sounds
void Transport_Motorcycle::OnFrame() {
    constexpr float kDegreesPerMetre = 90, kFade = 5, kFastest = 20, kFarthest = 1;
    if (Time::Delta <= 0) return;
    Vec3 way = Obj().Position() - std::exchange(_lastPosition, Obj().Position());
    if (Length(way) < kFarthest) _velocity = way * (1 / Time::Delta);  // otherwise it was teleported
    Quat roll = AxisAngle({1, 0, 0}, Dot(way, Obj().Forward()) * kDegreesPerMetre);
    for (const RestingWheel& wheel : _wheels)
        wheel.Visual->SetLocalRotation(Normalized(wheel.Visual->LocalRotation() * roll));
    if (!MotorAudio) return;
    MotorAudio->Volume = MoveToward(MotorAudio->Volume, IsDriving, kFade * Time::Delta);
    if (IsDriving) MotorAudio->Pitch = 1 + std::min(1.f, Length(_velocity) / kFastest);
}

void Transport_Motorcycle::OnLateFrame() {
    for (const RestingWheel& wheel : _wheels) PlaceWheel(wheel);
}
void Transport_Motorcycle::PlaceWheel(const RestingWheel& wheel) const {
    Vec3 rest = wheel.Visual->Parent()->World().Point(wheel.Position), up = Obj().Up();
    auto hit = Physics::Ray(rest + up * WheelSpringHeight, -up, WheelSpringHeight + WheelRadius,
                            {.Triggers = false, .Bodies = false, .Except = &Obj()});
    wheel.Visual->SetPosition(hit ? hit->Point + up * WheelRadius : rest);
}
