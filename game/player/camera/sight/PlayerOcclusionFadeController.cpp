#include "game/player/camera/sight/PlayerOcclusionFadeController.h"

#include "game/ambient/surfaces/CameraOcclusionFadeController.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(PlayerOcclusionFadeController) {
    FIELDS(_player, _inventorySlotIndex);
}

using CoverPose = HumanoidCoverController::HumanoidCoverPose;

Ref<CameraOcclusionFadeController> PlayerOcclusionFadeController::FindFader() const {
    if (!_player || !_player->Controlled || !_player->Controlled->EquipController) return {};
    const Ref<Inventory>& inventory = _player->Controlled->Inventory;
    if (!inventory || !inventory->IsSlotContainsItem(_inventorySlotIndex)) return {};
    return inventory->Slots[size_t(_inventorySlotIndex)]
        .Item->Obj()
        .GetComponent<CameraOcclusionFadeController>();
}

bool PlayerOcclusionFadeController::IsInTheWay() const {
    const Humanoid& soldier = *_player->Controlled;
    Ref<Weapon> held = soldier.EquipController->SelectedWeapon();
    if (!held || held->EquipType != Weapon::EquipTypes::Sidearm) return false;
    Ref<HumanoidCoverController> cover = soldier.Cover();
    bool looksOut = soldier.CombatController->LookOut && soldier.CombatController->LookOut->IsLookOut;
    if (!cover || !cover->InCover() || !looksOut) return false;
    CoverPose pose = cover->GetCoverPose();
    if (pose != CoverPose::SitLeft && pose != CoverPose::StandLeft) return false;
    const Inventory::SlotData& slot = soldier.Inventory->Slots[size_t(_inventorySlotIndex)];
    auto* carried = Cast<Weapon>(slot.Item.Get());
    return carried && carried != held.Get() && slot.AttachPoint &&
           carried->Obj().Parent() == slot.AttachPoint.Get();
}

void PlayerOcclusionFadeController::OnLateFrame() {
    Ref<CameraOcclusionFadeController> fader = FindFader();
    if (fader != _activeFadeController) {
        if (_activeFadeController) _activeFadeController->DeactivateFade();
        _activeFadeController = fader;
    }
    if (!fader) return;
    if (IsInTheWay()) fader->ActivateFade();
    else fader->DeactivateFade();
}
void PlayerOcclusionFadeController::OnDisabled() {
    if (_activeFadeController) _activeFadeController->DeactivateFade();
    _activeFadeController = nullptr;
}
