/*
 * Runs three scenes that give the player a weapon: from a case, from the floor and from a dead
 * bot. The last one leads into the second, since DropIE moves the pick-up scene to the body and
 * then plays it for the player. The two scenes with an actor split their work: a routine sets the
 * order and waits for named animation events, while OnUserAnimationEvent reacts to the same
 * motions at the moment the hand has to act. Their inventory work follows one order: the old
 * weapon leaves the slot, the new one is set into it, then it is selected.
 */
#include "game/levels/moments/actions/WeaponHandOvers.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/camera/MainCameraSM.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(CutPoint_TakeWeaponFromCase) {
    FIELDS(TargetSlot, Case, WeaponInCase, StartCameraPoint, OpenCameraPoint, TakeEvent, EndEvent);
}
DESCRIBE(CutPoint_PickUpWeaponFromFloor) {
    FIELDS(WaitPoint, StayPoint, HideWeaponOnStart, TargetWeapon, WeaponGrabPoint, ScreenControlls,
           InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve, _toWeaponCameraTime,
           _toObserveCameraTime, _toTakeCameraTime, _stayToTakeTime, _takeAnimation, StartEvent, TakenEvent,
           EndEvent);
    METHODS(HideWeapon, ShowWeapon, TakeClick);
}
DESCRIBE(Cutscene_BotDropWeaponAfterDeath) {
    FIELDS(Bot, GetWeaponCutscene, DeathCamera, ToDeathCameraTime, WeaponDropDelay,
           WeaponStartTransitionDelay, WeaponTransitionTime, DelayToGetWeapon, StartEvent, EndEvent);
    METHODS(Drop);
}

static constexpr double kLongestWalk = 8;  // seconds

// ---- Out of a case
Routine CutPoint_TakeWeaponFromCase::PlayIE() {
    HumanoidEquipController& equip = *_actor->EquipController;
    SetCamera(StartCameraPoint, 1);
    HideControlls();
    int slot = GetTargetSlotIndex();
    // Whatever is in the target slot is taken in hand, so that it is the weapon laid down at
    // "Drop". If the slot is empty, the hands are emptied instead.
    if (_actor->Inventory->IsSlotContainsItem(slot)) equip.SelectWeapon(slot);
    else equip.HideWeapon();
    co_await MoveUserOnPointIE(4);
    co_await WaitSwap();
    if (equip.SelectedSlot != slot) equip.ForceSelectWeapon(slot);  // an empty one isn't taken otherwise
    _actor->PrepareToCutscene();
    PlayMotion("DropWeapon", 0.4f);
    // OnUserAnimationEvent lets the weapon go on this same event; the case opens only afterwards.
    co_await WaitEvent("Drop");
    PlayMotion("TakeWeaponFromCase", 0.4f);
    CrossFade(Case, "Open", 0.4f);
    SetCamera(OpenCameraPoint, 1);
    co_await WaitEvent("Take");
    co_await WaitEvent("End");
    // Not awaited, so the lines below go on at once.
    MoveUserOnNavmeshIE(4, true);
    _actor->RestoreAnimator();
    _actor->RestoreFromCutsceneWithWeapon();
    // An actor without PlayerHumanoid has no such camera to return to and skips this.
    if (auto player = _actor->Obj().GetComponent<PlayerHumanoid>()) player->PlayerCamera->SetCameraTarget(1);
    co_await Seconds{0.2};
    // Has to come before EndEvent, whose listeners may ask IsComplete.
    _end = true;
    ShowControlls();
    EndEvent.Invoke();
}
void CutPoint_TakeWeaponFromCase::OnUserAnimationEvent(std::string key) {
    if (key == "Drop")  // beside the case, not into it
        _actor->EquipController->DropSelected(Rotate(_actor->Obj().Rotation(), {3, 0.8f, -1}), {});
    if (key != "Take") return;
    // By now "Drop" has let the old weapon go, so the slot is free for the new one.
    _actor->Inventory->SetToSlot(GetTargetSlotIndex(), WeaponInCase, false);
    _actor->EquipController->ForceSelectWeapon(WeaponInCase);
    _actor->PrepareToCutscene();
    SetCamera(StartCameraPoint, 1);
    TakeEvent.Invoke();
}

// ---- From the ground
void CutPoint_PickUpWeaponFromFloor::OnCreated() {
    for (const Ref<SceneObject>& object :
         {ScreenControlls, InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve})
        if (object) object->SetActive(false);
    if (HideWeaponOnStart) HideWeapon();
}
void CutPoint_PickUpWeaponFromFloor::OnPlay() {
    StartEvent.Invoke();
    // DropIE has shown the weapon already; a scene that is played directly needs it here.
    ShowWeapon();
    for (const Ref<SceneObject>& camera : {InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve})
        if (camera) camera->SetActive(true);
    Begin(PickUp());
}

Routine CutPoint_PickUpWeaponFromFloor::PickUp() {
    HumanoidEquipController& equip = *_actor->EquipController;
    HideControlls();
    if (_playerControlls) _playerControlls->HideStates();
    if (auto camera = InitCamera->GetComponent<VirtualCamera>())
        The<MainCameraSM>->CloneParamsOfRenderCamera(*camera);
    // InitCamera is cut to and kept for one frame, which gives the timed move to the weapon its
    // starting point.
    SetCamera(InitCamera, 0);
    co_await NextFrame{};
    SetCamera(CameraOnWeapon, _toWeaponCameraTime);
    co_await Seconds{_toWeaponCameraTime};
    // Slot 0 is selected and emptied before the teleport, so the old weapon is out of his hands
    // when he appears at WaitPoint.
    equip.ForceSelectWeapon(0);
    equip.DropFromSlot(0, {}, {});
    _actor->GoTeleport(WaitPoint);
    co_await Seconds{_stayToTakeTime};
    // By default this comes 3 seconds after the camera sets off: 2 for its move and 1 of standing.
    // The weapon is still on the floor then.
    TakenEvent.Invoke();
    co_await WalkThere();

    int upper = _actor->Body->AnimatorLayersConfig->UpperBodyIndex;
    _actor->GetAnimator().CrossFade("PickUpIdle", 0.1f, upper);
    _actor->PrepareToCutscene();
    _actor->GetAnimator().CrossFade("Idle", 0.25f, upper);
    PlayMotion(_takeAnimation, 0.25f);
    co_await WaitEvent("end");
    // Waits for "end" because until then the weapon is only held by the IK that "take" set up.
    _actor->Inventory->SetToSlot(0, TargetWeapon, true);
    equip.ForceSelectWeapon(0);
    _actor->RestoreAnimator();
    if (_playerControlls) _playerControlls->ResetCrosshair();
    _actor->RestoreFromCutsceneWithWeapon();
    ClearCamera(0.5f);
    co_await Seconds{0.1};
    if (_playerControlls) _playerControlls->ResetCrosshair();
    ShowControlls();
    if (_playerControlls) _playerControlls->ShowStates();
    EndEvent.Invoke();
}
Routine CutPoint_PickUpWeaponFromFloor::WalkThere() {
    _actor->GoTo(StayPoint);
    SetCamera(CameraTake, _toTakeCameraTime);
    // From time 50 he has until 58. Arriving in the shelter of StayPoint ends the wait sooner;
    // running out of time logs an error and the taking goes on from where he stands.
    double end = Time::Now + kLongestWalk;
    while (!_actor->Cover()->IsInShelter(StayPoint->ChildShelter) && Time::Now < end) co_await NextFrame{};
    if (Time::Now >= end) LogError(*this, "he never came to the weapon");
}
// The level goes on at its end.
void CutPoint_PickUpWeaponFromFloor::OnBrokenOff() {
    // PickUp hid the states at its start and brings them back only near its end, so a broken run
    // must do it here.
    if (_playerControlls) _playerControlls->ShowStates();
    // Whoever waits for EndEvent would otherwise wait for ever; only an active object fires it.
    if (Obj().Active()) EndEvent.Invoke();
}
void CutPoint_PickUpWeaponFromFloor::OnUserAnimationEvent(std::string key) {
    if (key == "take") _actor->Body->IKController->PlaceInToRightHand(&TargetWeapon->Obj(), WeaponGrabPoint);
    if (key == "observe") SetCamera(CameraInHandObserve, _toObserveCameraTime);
}

// ---- From a dead man's hands
void Cutscene_BotDropWeaponAfterDeath::OnStarted() {
    if (Bot) Bot->HealthController->DeadEvent.Add(this, &Cutscene_BotDropWeaponAfterDeath::OnDead);
}

Routine Cutscene_BotDropWeaponAfterDeath::DropIE() {
    StartEvent.Invoke();
    if (auto screen = The<IPlayerScreen>) {
        screen->HideControlls();
        screen->HideStates();
    }
    The<MainCameraSM>->SetCamera(DeathCamera, MainCameraSM::CameraGroups::Cinematic, ToDeathCameraTime);
    co_await Seconds{WeaponDropDelay};
    co_await Seconds{WeaponStartTransitionDelay};
    // Done before FlyToPlace reads the pose of TargetWeapon, so a weapon placed under the scene
    // has already moved to the body.
    GetWeaponCutscene->Obj().SetPose(Bot->Obj().Pose());
    // A bot without a first weapon skips the flight, and the target weapon simply appears.
    if (Bot->Loadout->FirstWeapon) co_await FlyToPlace(&Bot->Loadout->FirstWeapon->Obj());
    GetWeaponCutscene->ShowWeapon();
    co_await Seconds{DelayToGetWeapon};
    // Play isn't awaited: the EndEvent below marks the handing over, while the pick-up reports its
    // end through its own EndEvent.
    GetWeaponCutscene->Play(The<LevelManager>->GetPlayer());
    EndEvent.Invoke();
}
Routine Cutscene_BotDropWeaponAfterDeath::FlyToPlace(Ref<SceneObject> weapon) {
    weapon->SetParentKeepingWorld(nullptr);
    // Both poses are read once, so the path stays fixed even if the target moves during the
    // flight.
    const Pose start = weapon->Pose(), end = GetWeaponCutscene->TargetWeapon->Obj().Pose();
    for (float way = 0; way < 1;) {
        // A frame of 0.05 seconds in a flight of 0.1 moves way by about a half, so long frames
        // mean fewer steps, not a longer flight. MoveToward stops at 1 and so ends the loop.
        way = MoveToward(way, 1, Progress(Time::Delta, WeaponTransitionTime));
        float part = SmoothStep(way);
        weapon->SetPose(
            {Lerp(start.Position, end.Position, part), Nlerp(start.Rotation, end.Rotation, part)});
        co_await NextFrame{};
    }
    // The bot's own weapon vanishes at the target pose, where DropIE then shows TargetWeapon, so
    // the two look like one.
    weapon->SetActive(false);
}
