/*
 * Carries the player through a computed leap to EndPoint, with a span in which he may shoot. Leap
 * takes him out of cover, lets TakeOver save and change his state, waits for the motion's "start",
 * runs Fly and hands everything back through GiveHimBack. StartFall ends the shooting and the slow
 * motion shortly before landing. The order matters: TakeOver has to save the aim and weapon values
 * before Leap overwrites them, and each way out has to pass GiveHimBack.
 */
#include "game/levels/moments/actions/Cutscene_JumpShot.h"

#include "engine/animation/AimSolver.h"
#include "engine/navigation/Navigation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(Cutscene_JumpShot) {
    FIELDS(OutDamageMultiplier, SlowmotionEnable, SlowmotionData, MoveSpeed, BallisticHeight,
           BallisticHeightCurve, RotationCompleteTransition, FallStartDistanceToEnd, PoleWeight, JumpLeftData,
           JumpRightData, EndPoint);
    NEEDS(EndPoint);
}

static constexpr float kThere = 0.01f, kNearMesh = 0.5f;  // metres

void Cutscene_JumpShot::OnPlay() {
    // Cleared before the condition is raised, so listeners see a replayed scene as not complete.
    _isEnd = _fell = false;
    ConditionEvent.Raise(this);
    Begin(Leap());
}
void Cutscene_JumpShot::OnEnd() {
    StopSlowmotion();
    _isEnd = true;
    ConditionEvent.Raise(this);
}
void Cutscene_JumpShot::OnBrokenOff() {
    GiveHimBack();
    End();
}

Routine Cutscene_JumpShot::Leap() {
    _actor->CombatController->DisableControll();
    _actor->Cover()->ExitCover();
    // He is still being moved while he leaves cover; the start pose below is read only when that
    // is over.
    co_await Until{[this] { return !_actor->Cover()->InCoverTransition(); }};
    TakeOver();
    const Pose start = _actor->Obj().Pose();
    Vec3 place = EndPoint->Obj().Position();
    // The landing point is moved to the navigation mesh if there is some within 0.5 metres;
    // otherwise the place of EndPoint is taken as it is.
    const Pose end{Navigation::Nearest(place, kNearMesh).value_or(place), EndPoint->Obj().Rotation()};
    // Chosen once, before the flight, so turning the camera in the air doesn't change the pose.
    _jumpAnim = IsLandingLeft(end.Position) ? &JumpLeftData : &JumpRightData;
    AimSolver& aim = *_actor->Body->IKController->Aim;
    aim.PoleWeight = PoleWeight;
    aim.ClampWeight = 0;
    if (aim.Pole) aim.Pole->SetLocalPosition(_jumpAnim->PoleTarget);
    PlayMotion(_jumpAnim->Jump);
    co_await WaitEvent("start");
    if (SlowmotionEnable) _slowmotionRequest = GameTime::AddScaleRequest(SlowmotionData);
    // Control was taken at the top of Leap. He has it from here until StartFall.
    _actor->CombatController->EnableControll();
    co_await Fly(start, end);
    // Fly may stop up to a centimetre short, and does nothing at all for a shorter way, so the
    // exact pose is set here.
    _actor->Obj().SetPose(end);
    // Covers a flight in which the fall never came due, for example when FallStartDistanceToEnd is
    // negative.
    if (!_fell) StartFall();
    co_await WaitEvent("end");
    GiveHimBack();
    _actor->GetAnimator().CrossFade("Idle", 0.5f);
    auto standsUp = [animator = Ref<Animator>(&_actor->GetAnimator())] { return !animator->InTransition(); };
    co_await Until(standsUp);
    _player->RunTo(EndPoint);
    End();
}

Routine Cutscene_JumpShot::Fly(Pose start, Pose end) {
    const float far = Length(end.Position - start.Position);
    for (float travelled = 0; far - travelled > kThere;) {
        // The lower bound of 0.01 keeps the loop moving when MoveSpeed is zero or negative. At 0.5
        // a way of 4 metres takes 8 seconds of game time.
        travelled = std::min(travelled + Time::Delta * std::max(MoveSpeed, 0.01f), far);
        float part = Progress(travelled, far);
        _actor->Obj().SetPosition(BallisticPlace(start.Position, end.Position, part));
        // With a transition of 0.4 he has turned halfway at a fifth of the way and fully at two
        // fifths.
        _actor->Obj().SetRotation(
            Nlerp(start.Rotation, end.Rotation, Progress(part, RotationCompleteTransition)));
        // On a way of 4 metres with the default 1.5, the fall starts once 2.5 metres are behind
        // him.
        if (!_fell && far - travelled <= FallStartDistanceToEnd) StartFall();
        co_await NextFrame{};
    }
}
Vec3 Cutscene_JumpShot::BallisticPlace(Vec3 start, Vec3 end, float part) const {
    // Without keys a parabola is used: 0 at both ends, 0.75 at a quarter and 1 in the middle. A
    // BallisticHeight of 2 then lifts him 2 metres above the straight line at the middle.
    float height = BallisticHeightCurve.Keys.empty() ? 4 * part * (1 - part) : BallisticHeightCurve.At(part);
    return Lerp(start, end, part) + Vec3{0, height * BallisticHeight, 0};
}
bool Cutscene_JumpShot::IsLandingLeft(Vec3 end) const {
    Vec3 right = Flat(_player->PlayerCamera->CameraTarget->Right());
    // Left and right are those of the camera, not of the body. With right at (1, 0, 0) and the
    // goal towards (-1, 0, 0) the product is -1, so left; straight ahead gives 0 and counts as
    // right.
    return Dot(Normalized(right), Normalized(Flat(end - _actor->Obj().Position()))) < 0;
}

void Cutscene_JumpShot::StartFall() {
    // Both Fly and Leap look at this flag, so the fall starts once per leap.
    _fell = true;
    HumanoidCombatController& combat = *_actor->CombatController;
    combat.DisableControll();
    combat.SetWeaponIKAllowed(false);
    combat.SetLookOutForced(false);
    PlayMotion(_jumpAnim->Fall);
    StopSlowmotion();
}
void Cutscene_JumpShot::StopSlowmotion() {
    // The handle is emptied as it is handed over, so StartFall, GiveHimBack and OnEnd may all call
    // this and only the first call stops the request.
    if (_slowmotionRequest) GameTime::StopScaleRequest(std::exchange(_slowmotionRequest, nullptr));
}

// ---- What he had before
void Cutscene_JumpShot::TakeOver() {
    HumanoidEquipController& equip = *_actor->EquipController;
    const AimSolver& aim = *_actor->Body->IKController->Aim;
    _actor->EnterCutscene();
    _actor->CutsceneState.MovementCommandsAllowed = false;
    equip.InterruptWeaponState();
    // Each exchange saves the old value and sets the new one in one step. IsTaken marks that there
    // is something to give back.
    _before = {.IsTaken = true,
               .CanSwapWeapon = std::exchange(equip.CanSwapWeapon, false),
               .PoleWeight = aim.PoleWeight,
               .ClampWeight = aim.ClampWeight,
               .PolePlace = aim.Pole ? aim.Pole->LocalPosition() : Vec3{},
               .Held = equip.SelectedWeapon()};
    _actor->Motion->ForceStop();
    _actor->Motion->BeginManualControl();
    _actor->CombatController->SetWeaponIKAllowed(true);
    _actor->CombatController->SetLookOutForced(true);
    // With empty hands the weapon fields keep their defaults, and GiveHimBack skips them because
    // Held is empty.
    if (!_before.Held) return;
    _before.IgnoreConsumption = _before.Held->IgnoreConsumption();
    _before.DamageMultiplier = std::exchange(_before.Held->DamageMultiplier, OutDamageMultiplier);
    _before.Held->SetIgnoreConsumption(true);
    // Shotguns take bullets all the same, and nobody reloads in flight.
    const Ref<IWeaponReloadable>& magazine = _actor->WeaponController->Context.Reloadable;
    if (magazine) magazine->FillAmmo(magazine->BulletMax);
}

void Cutscene_JumpShot::GiveHimBack() {
    StopSlowmotion();
    // Does nothing before TakeOver or on a second call, so a scene broken off after Leap gave
    // everything back can't write old values over newer ones.
    if (!_actor || !std::exchange(_before.IsTaken, false)) return;
    _actor->EquipController->CanSwapWeapon = _before.CanSwapWeapon;
    _actor->CombatController->SetLookOutForced(false);
    _actor->CombatController->SetWeaponIKAllowed(true);
    AimSolver& aim = *_actor->Body->IKController->Aim;
    aim.PoleWeight = _before.PoleWeight;
    aim.ClampWeight = _before.ClampWeight;
    if (aim.Pole) aim.Pole->SetLocalPosition(_before.PolePlace);
    _actor->Motion->EndManualControl();
    _actor->CutsceneState.MovementCommandsAllowed = true;
    _actor->ExitCutscene();
    // The weapon remembered by TakeOver gets its values back, not whichever is selected now.
    if (_before.Held) {
        _before.Held->SetIgnoreConsumption(_before.IgnoreConsumption);
        _before.Held->DamageMultiplier = _before.DamageMultiplier;
    }
    _actor->CombatController->EnableControll();
}
