#include "game/ui/hud/player/PlayerSlotViews.h"

#include "game/characters/Humanoid.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/PlayerHumanoid.h"
#include "game/ui/hud/player/PlayerLoadoutView.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/ammo/AmmoEntry.h"

DESCRIBE(PlayerLoadoutSlotView) {
    FIELDS(Icon, Visual, Content, NormalView, SelectedView, NextSelectedView, Writing);
    NEEDS(Icon, Visual, Content);
    METHODS(Choose);
}
DESCRIBE(PlayerWeaponSlotView) {
    FIELDS(Bullets, ReloadNotification, CounterZeroColorHEX);
    NEEDS(Bullets);
}
DESCRIBE(PlayerGrenadeSlotView) {
    FIELDS(CountView);
    NEEDS(CountView);
}
DESCRIBE(PlayerItemSlotView) {
    FIELDS(SlotType, CountView, UseEvent);
    NEEDS(CountView);
    METHODS(Use);
}

static constexpr float kLowMagazine = 0.3f;
static constexpr Colour kInk{0.07f, 0.094f, 0.106f, 1}, kLight{0.965f, 0.945f, 0.906f, 1};

// ---- All kinds
void PlayerLoadoutSlotView::Bind(Ref<PlayerLoadoutView> owner, int slotIndex) {
    _owner = owner;
    _slotIndex = slotIndex;
}
void PlayerLoadoutSlotView::Choose() {
    _owner->SelectSlot(_slotIndex);
}
void PlayerLoadoutSlotView::Show(const Ref<Image>& view, bool shown) {
    if (view) view->SetEnabled(shown);
}
void PlayerLoadoutSlotView::SetSelected(bool selected) {
    IsSelected = selected;
    Show(NormalView, !selected);
    Show(SelectedView, selected);
    for (const Ref<Graphic>& graphic : Writing) graphic->Tint = selected ? kInk : kLight;
}
void PlayerLoadoutSlotView::ShowContent(const Ref<Sprite>& icon) {
    Icon->SetSprite(icon);
    Content->SetActive(true);
}
void PlayerLoadoutSlotView::ClearData() {
    Icon->SetSprite(nullptr);
    Content->SetActive(false);
}

// ---- Weapons
void PlayerWeaponSlotView::UpdateData() {
    Ref<InventorySystem::Item> item =
        _slotIndex < 0 ? _owner->GetFoundWeapon() : _owner->GetItemInSlot(_slotIndex);
    if (item != _item) {
        _item = item;
        _weapon = Cast<Weapon>(item.Get());
    }
    Refresh();
}
void PlayerWeaponSlotView::ClearData() {
    PlayerLoadoutSlotView::ClearData();
    _item = nullptr;
    _weapon = nullptr;
    Bullets->Text.clear();
    if (ReloadNotification) ReloadNotification->SetActive(false);
}
void PlayerWeaponSlotView::Select() {
    PlayerLoadoutSlotView::Select();
    RefreshReloadNotification();
}
void PlayerWeaponSlotView::Deselect() {
    PlayerLoadoutSlotView::Deselect();
    RefreshReloadNotification();
}

// The text is appended in place, so that steady fire allocates no memory.
static void AddDimmed(std::string& text, const std::string& digits, const std::string& alpha) {
    text.append("<alpha=#").append(alpha).append(">").append(digits).append("<alpha=#FF>");
}

// Writes as many digits as a full magazine has; leading zeros are dimmed.
static void AddMagazine(std::string& text, int bullets, int most, const std::string& alpha) {
    std::string digits = std::to_string(std::max(bullets, 0)), full = std::to_string(most);
    if (digits.size() >= full.size()) {
        text += digits;
        return;
    }
    std::string zeros(full.size() - digits.size(), '0');
    AddDimmed(text, bullets > 0 ? zeros : zeros + digits, alpha);
    if (bullets > 0) text += digits;
}

static void AddReserve(std::string& text, const AmmoEntry* reserve, const std::string& alpha) {
    if (!reserve || reserve->Infinity()) return;
    text += '/';
    if (reserve->Reserve() == 0) AddDimmed(text, "0", alpha);
    else text += std::to_string(reserve->Reserve());
}

void PlayerWeaponSlotView::Refresh() {
    if (!_weapon) return ClearData();
    auto* magazine = Cast<IWeaponReloadable>(_weapon.Get());
    auto reserve = _owner->Player()->Controlled->WeaponController->GetAmmoEntry(_weapon);
    std::string& text = Bullets->Text;
    text.clear();
    AddMagazine(text, magazine ? magazine->Bullets : 0, magazine ? magazine->BulletMax : 0,
                CounterZeroColorHEX);
    text += "<size=36>";
    AddReserve(text, reserve.get(), CounterZeroColorHEX);
    text += "</size>";
    RefreshReloadNotification();
    ShowContent(_weapon->HasWeaponData() ? _weapon->WeaponData()->Icon : nullptr);
}
void PlayerWeaponSlotView::RefreshReloadNotification() {
    if (!ReloadNotification) return;
    auto* magazine = Cast<IWeaponReloadable>(_weapon.Get());
    bool isLow = magazine && magazine->BulletMax > 0 &&
                 float(magazine->Bullets) / float(magazine->BulletMax) < kLowMagazine;
    ReloadNotification->SetActive(isLow && IsSelected);
}

// ---- Grenades
void PlayerGrenadeSlotView::UpdateData() {
    Weapon* weapon = Cast<Weapon>(_owner->GetItemInSlot(_slotIndex).Get());
    if (!weapon) return ClearData();
    auto* magazine = Cast<IWeaponReloadable>(weapon);
    auto* stock = Cast<IWeaponConsumable>(weapon);
    bool isEndless = stock && stock->ConsumableEntry && stock->ConsumableEntry->Infinity();
    int count = (magazine ? magazine->Bullets : 0) + (stock ? stock->GetCount() : 0);
    CountView->Text = isEndless ? "∞" : std::to_string(count);
    ShowContent(weapon->HasWeaponData() ? weapon->WeaponData()->Icon : nullptr);
}
void PlayerGrenadeSlotView::ClearData() {
    PlayerLoadoutSlotView::ClearData();
    CountView->Text.clear();
}

// ---- Consumables
void PlayerItemSlotView::Bind(Ref<PlayerLoadoutView> owner, int slotIndex) {
    PlayerLoadoutSlotView::Bind(owner, slotIndex);
    Deselect();
    DeselectNext();
    UpdateData();
}
void PlayerItemSlotView::UpdateData() {
    auto owned = The<PlayerEquipment>;
    _itemData = owned ? ItemsRepository::GetFromKey(owned->GetItemFromSlot(SlotType)) : nullptr;
    if (!_itemData) return ClearData();
    CountView->Text = std::to_string(owned->GetItemCount(_itemData->Key));
    ShowContent(_itemData->Icon);
}
void PlayerItemSlotView::ClearData() {
    PlayerLoadoutSlotView::ClearData();
    _itemData = nullptr;
    CountView->Text.clear();
}
void PlayerItemSlotView::Use() {
    if (!_itemData) return;
    UseEvent.Invoke(_itemData);
    if (_owner) UpdateData();
}
