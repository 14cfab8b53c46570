/*
 * Swaps the player's weapon for the one in a case. PlayIE sets the order of walking, motions and
 * cameras, while OnUserAnimationEvent does the actual swap when the motions send "Drop" and
 * "Take". Both use GetTargetSlotIndex, so the slot that is emptied is the one that gets filled.
 */
#include "game/levels/moments/actions/CutPoint_TakeWeaponFromCase.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(CutPoint_TakeWeaponFromCase) {
    FIELDS(TargetSlot, Case, WeaponInCase, StartCameraPoint, OpenCameraPoint, TakeEvent, EndEvent);
    NEEDS(Case, WeaponInCase, StartCameraPoint, OpenCameraPoint);
}

Routine CutPoint_TakeWeaponFromCase::PlayIE() {
    Ref<HumanoidEquipController> equip = _actor->EquipController;
    SetCamera(StartCameraPoint, 1);
    HideControlls();
    int slot = GetTargetSlotIndex();
    if (_actor->Inventory->IsSlotContainsItem(slot)) equip->SelectWeapon(slot);
    else equip->HideWeapon();
    co_await MoveUserOnPointIE(4);
    // The selection above may still be under way, so SelectedSlot is compared only after the swap
    // has finished.
    co_await WaitSwap();
    if (equip->SelectedSlot != slot) equip->ForceSelectWeapon(slot);  // an empty slot needs force
    _actor->PrepareToCutscene();
    PlayMotion("DropWeapon", 0.4f);
    co_await WaitEvent("Drop");
    PlayMotion("TakeWeaponFromCase", 0.4f);
    CrossFade(Case, "Open", 0.4f);
    SetCamera(OpenCameraPoint, 1);
    co_await WaitEvent("Take");
    co_await WaitEvent("End");
    MoveUserOnNavmeshIE(4, true);
    _actor->RestoreAnimator();
    _actor->RestoreFromCutsceneWithWeapon();
    if (auto player = _actor->Obj().GetComponent<PlayerHumanoid>()) player->PlayerCamera->SetCameraTarget(1);
    co_await Seconds{0.2};
    // Set before EndEvent, so a listener that asks IsComplete already gets true.
    _end = true;
    ShowControlls();
    EndEvent.Invoke();
}
void CutPoint_TakeWeaponFromCase::OnUserAnimationEvent(std::string key) {
    if (key == "Drop")  // beside the case, not into it
        _actor->EquipController->DropSelected(Rotate(_actor->Obj().Rotation(), {3, 0.8f, -1}), {});
    if (key != "Take") return;
    // The weapon gets its slot first and is then selected by reference, not by index.
    _actor->Inventory->SetToSlot(GetTargetSlotIndex(), WeaponInCase, false);
    _actor->EquipController->ForceSelectWeapon(WeaponInCase);
    _actor->PrepareToCutscene();
    SetCamera(StartCameraPoint, 1);
    TakeEvent.Invoke();
}
