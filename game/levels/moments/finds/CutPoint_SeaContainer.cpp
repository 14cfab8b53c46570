/*
 * Leads the player from a look at the padlock through the offer to the shot that opens the
 * container. Open runs the steps in order, with LookAtLock, ReturnCamera and Shoot as its parts.
 * The hit arrives from outside the routine: OnHitted sets _hitted, for which Shoot waits. A shot,
 * a refusal and a break-off all end in Complete, which releases the aim and restores weapon
 * swapping.
 */
#include "game/levels/moments/finds/CutPoint_SeaContainer.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/camera/PlayerCameraController.h"
#include "game/weapons/guns/Weapon_Shotgun.h"

DESCRIBE(CutPoint_SeaContainer) {
    FIELDS(ShootTarget, HitDetector, LockCamera, GetRewardCamera, StayWayPoint, Content, ShootReadyObjects,
           LightFader, Placement, RewardDialogAfterLock, RewardPointer, RewardDialogAsset, RewardModule,
           LookAtTransition, ToLockTime, LockTime, ToShotTime, WaitToRewardTime, ToRewardTime, StartEvent,
           CompleteEvent);
    NEEDS(ShootTarget, HitDetector, LockCamera, GetRewardCamera, StayWayPoint, RewardPointer,
          RewardDialogAsset, RewardModule);
}

void CutPoint_SeaContainer::OnStarted() {
    // Hits don't count until Shoot turns detection on, so the lock can't be opened before the
    // offer is accepted.
    HitDetector->CanDetect = false;
    HitDetector->HitEvent.Add(this, &CutPoint_SeaContainer::OnHitted);
    if (ShootReadyObjects) ShootReadyObjects->SetActive(false);
    if (Content) Content->SetActive(false);
    if (LightFader) LightFader->ForceDisable();
}

void CutPoint_SeaContainer::OnPlay() {
    _hitted = false;
    Begin(Open());
}

Routine CutPoint_SeaContainer::Open() {
    StartEvent.Invoke();
    if (LightFader) LightFader->Enable();
    ShootTarget->AutoAiming = ShootTarget->AimLock = true;
    ShootTarget->ActiveTarget();
    ShootTarget->SelectTarget();
    if (_playerControlls) _playerControlls->HideAll();
    co_await NextFrame{};
    co_await LookAtLock();
    IPlayerScreen::Offer offer{RewardDialogAsset, Placement, RewardPointer};
    // ReturnCamera runs once either way. By default the offer appears while the camera is still at
    // the lock, and the camera comes back after the answer, even a refusal.
    if (RewardDialogAfterLock) co_await ReturnCamera();
    co_await Ask(offer);
    if (!RewardDialogAfterLock) co_await ReturnCamera();
    if (_answer == Answers::Success) co_await Shoot();
    Complete();
}

// With the default times this takes 0.5 + 0.5 + 2 = 3 seconds, plus the wait for the weapon swap.
Routine CutPoint_SeaContainer::LookAtLock() {
    Ref<PlayerCameraController> camera = _player->PlayerCamera;
    Ref<SceneObject> lock = &ShootTarget->AimTransform();
    camera->SetLookAt(lock, LookAtTransition);
    co_await Seconds{LookAtTransition};
    camera->SetVirtualCameraLookAt(lock);
    SetCamera(LockCamera, ToLockTime);
    co_await Seconds{ToLockTime};
    camera->SetVirtualCameraLookAt(nullptr);
    _actor->GoTeleport(StayWayPoint);
    SelectPreferedWeapon(*_actor);
    // Swapping is barred once the weapon is chosen, and the old permission is kept for Complete to
    // restore.
    _canSwapWeapon = std::exchange(_actor->EquipController->CanSwapWeapon, false);
    co_await WaitSwap();
    co_await Seconds{LockTime};
}
Routine CutPoint_SeaContainer::ReturnCamera() {
    _player->PlayerCamera->SetLookAt(nullptr, 0);
    SetCamera(_player->PlayerCamera->CameraTarget, ToShotTime);
    co_await Seconds{ToShotTime};
}

Routine CutPoint_SeaContainer::Shoot() {
    // Registered before the shot, so a break-off while the player still aims comes after the
    // reward is noted.
    if (auto level = The<LevelManager>) level->RegisterRewardModule(RewardModule);
    HitDetector->CanDetect = true;
    ShowControlls();
    if (ShootReadyObjects) ShootReadyObjects->SetActive(true);
    co_await Until{[this] { return _hitted; }};
    if (Content) Content->SetActive(true);
    HideControlls();
    if (ShootReadyObjects) ShootReadyObjects->SetActive(false);
    co_await Seconds{WaitToRewardTime};
    SetCamera(GetRewardCamera, ToRewardTime);
    co_await Seconds{ToRewardTime};
    _actor->PrepareToCutscene();
    co_await NextFrame{};
}

void CutPoint_SeaContainer::SelectPreferedWeapon(Humanoid& humanoid) {
    const Inventory& inventory = *humanoid.Inventory;
    // Slot 1 is used only if it holds a shotgun; with anything else there, or nothing, slot 0 is
    // selected.
    bool hasShotgun =
        inventory.IsSlotContainsItem(1) && Cast<Weapon_ShotgunBase>(inventory.Slots[1].Item.Get());
    humanoid.EquipController->ForceSelectWeapon(hasShotgun ? 1 : 0);
    // Shoot waits for the hit without a time limit, so the ammunition mustn't run out.
    if (auto reserve = humanoid.WeaponController->Context.AmmoEntry) reserve->SetInfinity(true);
}
void CutPoint_SeaContainer::OnHitted(DamageData) {
    ShootTarget->DisableTarget();
    HitDetector->CanDetect = false;
    _hitted = true;
}

void CutPoint_SeaContainer::Complete() {
    // Open and OnBrokenOff can both get here; only the first call releases the target and reports.
    if (std::exchange(_isComplete, true)) return;
    ShootTarget->AimLock = false;  // nothing else would release it
    ShootTarget->DisableTarget();
    if (_actor) _actor->EquipController->CanSwapWeapon = _canSwapWeapon;
    CompleteEvent.Invoke();
    ConditionEvent.Raise(this);
}
