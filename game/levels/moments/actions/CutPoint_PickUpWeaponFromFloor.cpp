/*
 * Plays the scene in which the player gives up the weapon in slot 0 and picks up another from the
 * floor. OnPlay begins PickUp, which awaits LookThere, WalkThere and TakeIt in turn, with
 * TakenEvent after the first and EndEvent after the last. Animation events come in beside that
 * routine: OnUserAnimationEvent puts the weapon into the hand or moves the camera, while TakeIt
 * waits for "end" before it touches the inventory.
 */
#include "game/levels/moments/actions/CutPoint_PickUpWeaponFromFloor.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(CutPoint_PickUpWeaponFromFloor) {
    FIELDS(WaitPoint, StayPoint, HideWeaponOnStart, TargetWeapon, WeaponGrabPoint, ScreenControlls,
           InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve, _toWeaponCameraTime,
           _toObserveCameraTime, _toTakeCameraTime, _stayToTakeTime, _takeAnimation, StartEvent, TakenEvent,
           EndEvent);
    NEEDS(WaitPoint, StayPoint, TargetWeapon, InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve);
    METHODS(HideWeapon, ShowWeapon, TakeClick);
}

static constexpr double kLongestWalk = 8;  // seconds

void CutPoint_PickUpWeaponFromFloor::OnCreated() {
    // The four cameras stay off until OnPlay switches them on. ScreenControlls is switched off
    // here too, but OnPlay leaves it alone.
    for (const Ref<SceneObject>& object :
         {ScreenControlls, InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve})
        if (object) object->SetActive(false);
    if (HideWeaponOnStart) HideWeapon();
}
void CutPoint_PickUpWeaponFromFloor::OnPlay() {
    StartEvent.Invoke();
    // Undoes the hiding from OnCreated; with HideWeaponOnStart set, the camera would otherwise
    // look at an empty floor.
    ShowWeapon();
    for (const Ref<SceneObject>& camera : {InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve})
        if (camera) camera->SetActive(true);
    Begin(PickUp());
}

Routine CutPoint_PickUpWeaponFromFloor::PickUp() {
    if (_playerControlls) _playerControlls->HideAll();
    co_await LookThere();
    // Fired before the walk, so listeners hear it while the new weapon still lies on the floor.
    TakenEvent.Invoke();
    co_await WalkThere();
    co_await TakeIt();
    if (_playerControlls) {
        _playerControlls->ResetCrosshairToCenter();
        _playerControlls->ShowAll();
    }
    EndEvent.Invoke();
}
// While the camera looks at the weapon, the player is put near it and lets his own fall there.
Routine CutPoint_PickUpWeaponFromFloor::LookThere() {
    if (auto camera = InitCamera->GetComponent<VirtualCamera>())
        The<MainCameraSM>->CloneParamsOfRenderCamera(*camera);
    // A time of 0 makes this a cut, and the frame that follows lets InitCamera be the start of the
    // timed move to CameraOnWeapon.
    SetCamera(InitCamera, 0);
    co_await NextFrame{};
    SetCamera(CameraOnWeapon, _toWeaponCameraTime);
    co_await Seconds{_toWeaponCameraTime};
    // With the default times he is teleported 2 seconds after the camera sets off, and his old
    // weapon falls 1 second later.
    _actor->GoTeleport(WaitPoint);
    co_await Seconds{_stayToTakeTime};
    // Slot 0 is emptied here because TakeIt puts the new weapon into the same slot.
    _actor->EquipController->ForceSelectWeapon(0);
    _actor->EquipController->DropFromSlot(0, {}, {});
}
Routine CutPoint_PickUpWeaponFromFloor::WalkThere() {
    _actor->GoTo(StayPoint);
    SetCamera(CameraTake, _toTakeCameraTime);
    // A walk begun at time 100 is given up at 108. That is only logged: PickUp goes on to TakeIt,
    // so a blocked path can't hold the scene for ever.
    double end = Time::Now + kLongestWalk;
    while (!_actor->Cover()->IsInShelter(StayPoint->ChildShelter) && Time::Now < end) co_await NextFrame{};
    if (Time::Now >= end) LogError(*this, "he never came to the weapon");
}
Routine CutPoint_PickUpWeaponFromFloor::TakeIt() {
    int upper = _actor->Body->AnimatorLayersConfig->UpperBodyIndex;
    _actor->GetAnimator().CrossFade("PickUpIdle", 0.1f, upper);
    _actor->PrepareToCutscene();
    _actor->GetAnimator().CrossFade("Idle", 0.25f, upper);
    PlayMotion(_takeAnimation, 0.25f);
    co_await WaitEvent("end");
    // The slot must be filled before it is selected, or there would be no new weapon in it to
    // draw.
    _actor->Inventory->SetToSlot(0, TargetWeapon, true);
    _actor->EquipController->ForceSelectWeapon(0);
    _actor->RestoreAnimator();
    if (_playerControlls) _playerControlls->ResetCrosshairToCenter();
    _actor->RestoreFromCutsceneWithWeapon();
    ClearCamera(0.5f);
    co_await Seconds{0.1};
}
// The level goes on only after EndEvent.
void CutPoint_PickUpWeaponFromFloor::OnBrokenOff() {
    if (_playerControlls) _playerControlls->ShowStates();
    // PickUp fires EndEvent in its last line, so a run that stops earlier has to fire it here. An
    // inactive object stays silent.
    if (Obj().Active()) EndEvent.Invoke();
}
void CutPoint_PickUpWeaponFromFloor::OnUserAnimationEvent(std::string key) {
    // This only places the weapon in the hand; it becomes his in the inventory when TakeIt gets
    // "end".
    if (key == "take") _actor->Body->IKController->PlaceInToRightHand(&TargetWeapon->Obj(), WeaponGrabPoint);
    if (key == "observe") SetCamera(CameraInHandObserve, _toObserveCameraTime);
}
