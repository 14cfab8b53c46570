/*
 * Lets a developer arm, decorate and dress the player from dropdowns while the scene runs. Each
 * picker finds the player when it is created and listens to its lists; a choice arrives as an
 * index, which is turned back into an item or its key. Weapons go straight into the player's
 * inventory, while charms and clothes are first written to the PlayerEquipment service and then
 * put on him. The weapon picker reads the stored charm back when the player has swapped weapons,
 * so the two work on the same record.
 */
#include "game/dev/workshop/ItemPickers.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/loadout/PlayerEquipmentLoader.h"
#include "game/player/loadout/PlayerSkinLoader.h"
#include "game/weapons/WeaponCapabilities.h"
#include "game/weapons/grenades/Weapon_Grenade.h"

DESCRIBE(Dev_AllWeaponSelector) {
    FIELDS(Slot, WeaponsDropDown, ApplyUserUpgrades);
    METHODS(SetApplyUpgrades, ApplyUpgrades);
}
DESCRIBE(Dev_CharmSelector) {
    FIELDS(DropDown);
}
DESCRIBE(Dev_PlayerOutfitChanger) {
    FIELDS(DropdownHead, DropdownBody, DropdownLegs, DropdownFoot, DropdownHand, DropdownWrist,
           DropdownSkins);
    METHODS(PrintOutfits);
}

// Gives null without a player, so callers test one result for both a missing player and empty
// hands.
static Ref<Weapon> HeldWeapon(const Ref<PlayerHumanoid>& player) {
    return player ? player->Controlled->EquipController->SelectedWeapon() : nullptr;
}

// A weapon that doesn't implement IWeaponUserData is left as it is.
static void FitCharm(Weapon& weapon, const std::string& charm) {
    if (auto* fitted = Cast<IWeaponUserData>(&weapon))
        fitted->ApplyWeaponUserData({.CharmKey = charm, .CustomDamage = 0});
}

// ---- Weapons
void Dev_AllWeaponSelector::OnCreated() {
    _player = The<PlayerHumanoid>;
    WeaponsDropDown->Changed.Add(this, &Dev_AllWeaponSelector::OnSelectWeapon);
}

// The list is loaded only once a player is known, because loading it arms him with the first
// weapon at once.
void Dev_AllWeaponSelector::OnStarted() {
    if (!_player) return LogError(*this, "there is no player to arm");
    LoadWeaponList();
    _player->Controlled->EquipController->EndSwapEvent.Add(this, &Dev_AllWeaponSelector::OnPlayerEndSwap);
}

void Dev_AllWeaponSelector::LoadWeaponList() {
    // _items and the dropdown's options are filled in the same order, so one index serves both.
    // Whoever filters or sorts one must do the same to the other.
    _items = ItemsRepository::GetSourceList()->GetItemsOfType<WeaponDataSO>();
    WeaponsDropDown->Options.clear();
    for (const Ref<WeaponDataSO>& weapon : _items) WeaponsDropDown->Options.push_back({weapon->Key, {}});
    OnSelectWeapon(0);
}

void Dev_AllWeaponSelector::OnSelectWeapon(int itemIndex) {
    // This also ends the call from LoadWeaponList when there are no weapons at all.
    if (itemIndex < 0 || itemIndex >= int(_items.size())) return;
    WeaponDataSO& weapon = *_items[size_t(itemIndex)];
    if (!weapon.Prefab) return LogError(*this, "{0} has no template", weapon.Key);
    Humanoid& humanoid = *_player->Controlled;
    humanoid.EquipController->ForceHideWeapon(false);

    bool isSpecial =
        weapon.AllowedSlot == EquipmentSlots::Sniper || weapon.AllowedSlot == EquipmentSlots::Special;
    // A negative Slot leaves the choice to the weapon: a sniper or special one goes to slot 1, any
    // other to slot 0. With Slot at 2, every weapon goes to slot 2.
    int slot = Slot >= 0 ? Slot : int(isSpecial);
    // ClearSlot hands back what lay in the slot, and it is destroyed here so that it doesn't stay
    // in the scene without an owner.
    if (auto previous = humanoid.Inventory->ClearSlot(slot)) World::Destroy(previous->Obj());
    if (Slot < 0) _player->EquipmentLoader->LoadFromPrefab(slot, weapon.Prefab, true);
    else _player->EquipmentLoader->LoadFromItemData(slot, &weapon, true);
    // This has to follow the loading, since it looks at what now lies in the slot, and does
    // nothing unless that is a grenade.
    AddCountToGrenade(slot);
    humanoid.EquipController->SelectWeapon(slot);
}

void Dev_AllWeaponSelector::AddCountToGrenade(int slot) {
    constexpr int kPlenty = 100;
    auto* grenade = Cast<Weapon_Grenade>(_player->Controlled->Inventory->Slots.at(size_t(slot)).Item.Get());
    if (!grenade) return;
    grenade->UseCustomCount = true;
    grenade->SetCount(kPlenty);
}

void Dev_AllWeaponSelector::OnPlayerEndSwap() {
    if (ApplyUserUpgrades) ApplyUpgrades();
}
// Switching it on takes effect on the held weapon right away. Switching it off only stops later
// swaps from applying the charm; one already fitted stays.
void Dev_AllWeaponSelector::SetApplyUpgrades(bool value) {
    ApplyUserUpgrades = value;
    if (value) ApplyUpgrades();
}
void Dev_AllWeaponSelector::ApplyUpgrades() {
    Ref<Weapon> weapon = HeldWeapon(_player);
    if (!weapon || !The<PlayerEquipment>) return;
    // The charm is stored by the weapon's key, so a weapon without data has none to look up and
    // gets an empty one.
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
    for (const Ref<ItemDataSO>& item : ItemsRepository::GetSourceList()->Items)
        if (item->Key.starts_with("Charm_")) DropDown->Options.push_back({item->Key, item->Icon});
}
void Dev_CharmSelector::OnSelect(int itemIndex) {
    Ref<Weapon> weapon = HeldWeapon(_player);
    if (!weapon || !weapon->HasWeaponData()) return;
    const std::string& charm = DropDown->Options.at(size_t(itemIndex)).Text;
    // The charm is stored under the weapon's key and fitted below without waiting for a swap, so
    // ApplyUpgrades finds the same one later. Without the service it is only fitted.
    if (The<PlayerEquipment>) The<PlayerEquipment>->SetCharm(weapon->WeaponData()->Key, charm);
    FitCharm(*weapon, charm);
}

// ---- Clothes
void Dev_PlayerOutfitChanger::OnCreated() {
    using Self = Dev_PlayerOutfitChanger;
    _player = The<PlayerHumanoid>;
    DropdownHead->Changed.Add(this, &Self::OnHeadSelect);
    DropdownBody->Changed.Add(this, &Self::OnBodySelect);
    DropdownLegs->Changed.Add(this, &Self::OnLegsSelect);
    DropdownFoot->Changed.Add(this, &Self::OnFootSelect);
    // The lists for hands and wrists are optional, and a scene may leave them out; the others must
    // be set.
    if (DropdownHand) DropdownHand->Changed.Add(this, &Self::OnHandSelect);
    if (DropdownWrist) DropdownWrist->Changed.Add(this, &Self::OnWristSelect);
    DropdownSkins->Changed.Add(this, &Self::OnSkinSelect);
}

// An unknown key gives 0. In the lists made by Fill that is NONE, but in the list of skins it is
// the first skin.
int Dev_PlayerOutfitChanger::GetIndexSelected(const std::string& key,
                                              const std::vector<DropdownOption>& options) {
    for (size_t i = 0; i < options.size(); ++i)
        if (options[i].Text == key) return int(i);
    return 0;
}

void Dev_PlayerOutfitChanger::Fill(Dropdown& list, OutfitTypes type, const std::string& worn) {
    // NONE takes index 0, so the first outfit of the type stands at 1. Wear passes the option's
    // text on, so NONE reaches SetOutfit like any key.
    list.Options = {{"NONE", {}}};
    for (const Ref<OutfitDataSO>& outfit : ItemsRepository::GetSourceList()->GetItemsOfType<OutfitDataSO>())
        if (outfit->OutfitType == type) list.Options.push_back({outfit->Key, outfit->Icon});
    list.ChooseSilently(GetIndexSelected(worn, list.Options));
}

void Dev_PlayerOutfitChanger::GetOutfits() {
    if (!The<PlayerEquipment>) return LogError(*this, "there is no save to dress the player by");
    const CharacterData& character = The<PlayerEquipment>->SelectedCharacter();
    Fill(*DropdownHead, OutfitTypes::Headgear, character.EquipHead);
    Fill(*DropdownBody, OutfitTypes::BodyArmor, character.EquipBody);
    Fill(*DropdownLegs, OutfitTypes::Pants, character.EquipPants);
    Fill(*DropdownFoot, OutfitTypes::Boots, character.EquipBoots);
    DropdownSkins->Options.clear();
    for (const Ref<ClothSkinDataSO>& skin : ItemsRepository::GetAllFromType<ClothSkinDataSO>())
        DropdownSkins->Options.push_back({skin->Key, skin->Icon});
    DropdownSkins->ChooseSilently(GetIndexSelected(character.Skin, DropdownSkins->Options));
}

void Dev_PlayerOutfitChanger::Wear(const Dropdown& list, int index, OutfitTypes type) {
    The<PlayerEquipment>->SetOutfit(list.Options.at(size_t(index)).Text, type);
    UpdatePlayerOutfit();
}

void Dev_PlayerOutfitChanger::OnSkinSelect(int index) {
    // The skin is stored before the loader runs, as Load is given no key here.
    The<PlayerEquipment>->SetSkin(DropdownSkins->Options.at(size_t(index)).Text);
    _player->SkinLoader->Load();
}

void Dev_PlayerOutfitChanger::PrintOutfits() {
    std::string keys;
    for (const Ref<OutfitDataSO>& outfit : ItemsRepository::GetSourceList()->GetItemsOfType<OutfitDataSO>())
        keys += outfit->Key + "\n";
    LogInfo("{0}", keys);
}
