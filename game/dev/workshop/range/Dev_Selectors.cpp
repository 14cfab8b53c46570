/*
 * Two dropdown components that change what the player holds. The weapon selector keeps its item
 * list beside the options, empties a slot of the inventory, loads the chosen weapon into it and
 * selects it; when a swap ends it can also fit the charm stored for that weapon. The charm
 * selector stores the chosen charm under the held weapon's key and fits it at once. Both reach the
 * weapon through HeldWeapon and fit charms through FitCharm.
 */
#include "game/dev/workshop/range/Dev_Selectors.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/dev/workshop/range/PlayerTester.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/loadout/PlayerEquipmentLoader.h"
#include "game/weapons/WeaponCapabilities.h"

DESCRIBE(Dev_AllWeaponSelector) {
    FIELDS(Slot, WeaponsDropDown, ApplyUserUpgrades);
    NEEDS(WeaponsDropDown);
    METHODS(SetApplyUpgrades, ApplyUpgrades);
}
DESCRIBE(Dev_CharmSelector) {
    FIELDS(DropDown);
    NEEDS(DropDown);
}

// Null without a player, and callers also have to expect null when no weapon is selected.
static Ref<Weapon> HeldWeapon(const Ref<PlayerHumanoid>& player) {
    return player ? player->Controlled->EquipController->SelectedWeapon() : nullptr;
}

// A weapon that does not implement IWeaponUserData is left as it is.
static void FitCharm(Weapon& weapon, const std::string& charm) {
    if (auto* fitted = Cast<IWeaponUserData>(&weapon))
        fitted->ApplyWeaponUserData({.CharmKey = charm, .CustomDamage = 0});
}

// ---- Weapons
void Dev_AllWeaponSelector::OnCreated() {
    _player = The<PlayerHumanoid>;
    WeaponsDropDown->Changed.Add(this, &Dev_AllWeaponSelector::OnSelectWeapon);
}

void Dev_AllWeaponSelector::OnStarted() {
    // The player is checked before the list is loaded, because LoadWeaponList ends by arming him
    // with the first weapon.
    if (!_player) return LogError(*this, "there is no player to arm");
    LoadWeaponList();
    _player->Controlled->EquipController->EndSwapEvent.Add(this, &Dev_AllWeaponSelector::OnPlayerEndSwap);
}

void Dev_AllWeaponSelector::LoadWeaponList() {
    _items = ItemsRepository::GetSourceList()->GetItemsOfType<WeaponDataSO>();
    WeaponsDropDown->Options.clear();
    // One option per item, in the same order: OnSelectWeapon uses the option's index to look into
    // _items, so neither may be sorted or filtered alone.
    for (const Ref<WeaponDataSO>& weapon : _items) WeaponsDropDown->Options.push_back({weapon->Key, {}});
    OnSelectWeapon(0);
}

void Dev_AllWeaponSelector::OnSelectWeapon(int itemIndex) {
    // Also covers an empty repository, where LoadWeaponList still asks for index 0.
    if (itemIndex < 0 || itemIndex >= int(_items.size())) return;
    WeaponDataSO& weapon = *_items[size_t(itemIndex)];
    if (!weapon.Prefab) return LogError(*this, "{0} has no template", weapon.Key);
    Humanoid& humanoid = *_player->Controlled;
    humanoid.EquipController->ForceHideWeapon(false);

    bool isSpecial =
        weapon.AllowedSlot == EquipmentSlots::Sniper || weapon.AllowedSlot == EquipmentSlots::Special;
    // With Slot at -1 a sniper or special weapon goes to slot 1 and the others to slot 0. With
    // Slot at 2 every weapon goes to slot 2, whatever its AllowedSlot.
    int slot = Slot >= 0 ? Slot : int(isSpecial);
    // Clearing the slot hands back the old item, whose object has to be destroyed here, before the
    // new weapon takes its place.
    if (auto previous = humanoid.Inventory->ClearSlot(slot)) World::Destroy(previous->Obj());
    if (Slot < 0) _player->EquipmentLoader->LoadFromPrefab(slot, weapon.Prefab, true);
    else _player->EquipmentLoader->LoadFromItemData(slot, &weapon, true);
    // Can be called for every weapon, since it changes only grenades.
    PlayerTester::FillGrenades(*humanoid.Inventory, slot);
    humanoid.EquipController->SelectWeapon(slot);
}

void Dev_AllWeaponSelector::OnPlayerEndSwap() {
    if (ApplyUserUpgrades) ApplyUpgrades();
}
// Switching on fits the charm to the weapon in hand without waiting for the next swap. Switching
// off takes nothing off a weapon that already has it.
void Dev_AllWeaponSelector::SetApplyUpgrades(bool value) {
    ApplyUserUpgrades = value;
    if (value) ApplyUpgrades();
}
void Dev_AllWeaponSelector::ApplyUpgrades() {
    Ref<Weapon> weapon = HeldWeapon(_player);
    if (!weapon || !The<PlayerEquipment>) return;
    FitCharm(*weapon,
             weapon->HasWeaponData() ? The<PlayerEquipment>->GetCharm(weapon->WeaponData()->Key) : "");
}

// ---- Charms
void Dev_CharmSelector::OnCreated() {
    _player = The<PlayerHumanoid>;
    DropDown->Changed.Add(this, &Dev_CharmSelector::OnSelect);
}
void Dev_CharmSelector::LoadList() {
    DropDown->Options.clear();
    // Charms are recognised by the start of their key, not by a type, so an item whose key begins
    // otherwise does not appear.
    for (const Ref<ItemDataSO>& item : ItemsRepository::GetSourceList()->Items)
        if (item->Key.starts_with("Charm_")) DropDown->Options.push_back({item->Key, item->Icon});
}
void Dev_CharmSelector::OnSelect(int itemIndex) {
    Ref<Weapon> weapon = HeldWeapon(_player);
    // The charm is stored under the weapon's key, so a weapon without data is skipped altogether.
    if (!weapon || !weapon->HasWeaponData()) return;
    const std::string& charm = DropDown->Options.at(size_t(itemIndex)).Text;
    // Without PlayerEquipment the charm is still fitted, but not stored.
    if (The<PlayerEquipment>) The<PlayerEquipment>->SetCharm(weapon->WeaponData()->Key, charm);
    FitCharm(*weapon, charm);
}
