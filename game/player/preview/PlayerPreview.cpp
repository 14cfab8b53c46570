#include "game/player/preview/PlayerPreview.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/weapons/WeaponCapabilities.h"

DESCRIBE(PlayerPreview) {
    FIELDS(Model, Humanoid, TargetWeaponIndex, EquipmentLoader, OutfitController, SkinLoader, UpdateOnEnable,
           UpdateForce, UpdateEquip);
    NEEDS(Model, Humanoid, EquipmentLoader, OutfitController, SkinLoader);
    METHODS(UpdatePreview, RestoreLoadout, RotateToAngle);
}

// ---- Beginning and end
void PlayerPreview::OnCreated() {
    Humanoid->Initialize();
}
void PlayerPreview::OnStarted() {
    Humanoid->CombatController->DisableControll();
    Humanoid->CombatController->EnterWeaponIKContext();  // his left hand still holds every weapon
    const HumanoidBody& body = *Humanoid->Body;
    OutfitController->Init(body.BaseRenderer, Humanoid->Inventory, body.BonesList);
    OutfitController->Load();
    EquipmentLoader->Init(Humanoid);
    EquipmentLoader->Load();
    SkinLoader->Load();
    IsInitialized = true;
}
void PlayerPreview::OnEnabled() {
    if (auto saved = The<PlayerEquipment>) saved->EquipChangedEvent.Add(this, &PlayerPreview::UpdatePreview);
    if (UpdateOnEnable) StartRoutine(UpdateSoon());
}
void PlayerPreview::OnDisabled() {
    if (auto saved = The<PlayerEquipment>)
        saved->EquipChangedEvent.Remove(this, &PlayerPreview::UpdatePreview);
}
Routine PlayerPreview::UpdateSoon() {
    co_await NextFrame{};
    UpdatePreview();
}

// ---- The saved loadout
void PlayerPreview::UpdatePreview() {
    if (!UpdateEquip || !IsInitialized) return;
    HumanoidEquipController& hands = *Humanoid->EquipController;
    hands.ForceHideWeapon(false);
    EquipmentLoader->Reload();
    if (UpdateForce) hands.ForceSelectWeapon(TargetWeaponIndex);
    else hands.SelectWeapon(TargetWeaponIndex);
    OutfitController->Load();
    SkinLoader->Load();
    UpdatedEvent.Raise();
}
void PlayerPreview::RestoreLoadout() {
    TargetWeaponIndex = 0;
    UpdatePreview();
}

// ---- Weapons
int PlayerPreview::GetWeaponPreviewIndex(EquipmentSlots slotType) {
    switch (slotType) {
        case EquipmentSlots::Main: return 0;
        case EquipmentSlots::Special: return 1;
        case EquipmentSlots::Sidearm: return 3;
        default: return -1;
    }
}
Ref<Weapon> PlayerPreview::GetWeaponFromSlot(int slotIndex) const {
    const Inventory& inventory = *Humanoid->Inventory;
    if (slotIndex < 0 || slotIndex >= inventory.SlotsCount()) return {};
    return Cast<Weapon>(inventory.Slots[size_t(slotIndex)].Item.Get());
}

void PlayerPreview::ShowPreviewWeapon(int slotIndex) {
    TargetWeaponIndex = slotIndex;
    Humanoid->EquipController->ForceSelectWeapon(slotIndex);
    Humanoid->GetAnimator().SetBool("WeaponPreview", true);
}
void PlayerPreview::ShowPreviewWeapon(EquipmentSlots slotType, Ref<ItemDataSO> item) {
    int index = GetWeaponPreviewIndex(slotType);
    if (index < 0 || !item) return;
    SetItemToSlot(index, item);
    ShowPreviewWeapon(index);
}
void PlayerPreview::ShowPreviewCharm(EquipmentSlots slotType, Ref<ItemDataSO> item) {
    int index = GetWeaponPreviewIndex(slotType);
    if (index < 0) return;
    if (auto* fitted = Cast<IWeaponUserData>(GetWeaponFromSlot(index).Get()))
        fitted->ApplyWeaponUserData({.CharmKey = item ? item->Key : ""});
    ShowPreviewWeapon(index);
}
void PlayerPreview::HideWeaponPreview() {
    Humanoid->GetAnimator().SetBool("WeaponPreview", false);
}
void PlayerPreview::SetItemToSlot(int slotIndex, Ref<ItemDataSO> item) {
    if (!item) return;
    HumanoidEquipController& hands = *Humanoid->EquipController;
    if (hands.SelectedSlot == slotIndex) hands.ForceHideWeapon(false);
    if (Ref<Inventory::Item> old = Humanoid->Inventory->ClearSlot(slotIndex)) World::Destroy(old->Obj());
    EquipmentLoader->LoadFromItemData(slotIndex, item, false);
}

// ---- Clothes
void PlayerPreview::ShowPreviewOutfit(OutfitTypes outfitType, Ref<OutfitDataSO> item) {
    const auto& slots = OutfitController->Slots;
    auto slot = std::ranges::find(slots, outfitType, &PlayerOutfitController::SlotData::OutfitType);
    if (item && slot != slots.end()) SetOutfitToSlot(int(slot - slots.begin()), item);
}
void PlayerPreview::SetOutfitToSlot(int slotIndex, Ref<OutfitDataSO> item) {
    OutfitController->LoadFromItemData(slotIndex, item);
}
Ref<SceneObject> PlayerPreview::GetCurrentOutfitByType(OutfitTypes type) const {
    return OutfitController->GetOutfitByType(type);
}

// ---- Turning
void PlayerPreview::RotateToAngle(float angle, float time) {
    StartRoutine(_rotation, Rotate(angle, time));
}
Routine PlayerPreview::Rotate(float angle, float time) {
    Quat start = Model->LocalRotation(), end = Euler({0, angle, 0});
    for (float passed = 0; passed < time;) {
        passed += Time::Delta;
        Model->SetLocalRotation(Slerp(start, end, Progress(passed, time)));
        co_await NextFrame{};
    }
    Model->SetLocalRotation(end);
}
