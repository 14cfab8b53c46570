/*
 * Keeps one section of the page open at a time and records which one in _state. Navigate stores
 * the new state first, then updates the bottom menu, opens the section and sets up the soldier's
 * preview, because each of those steps works from that state. Sections answer through
 * BackRequested and StateChanged. When the page is enabled again, the same steps run from the
 * remembered state, with Restore in place of Open.
 */
#include "game/ui/equipment/EquipmentScreen.h"

#include "engine/ui/Ui.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

using Zemko::PurchasesSystem::IPurchasesManager;
using Zemko::TabMenu::TabContent;
using Zemko::UISystem::UIScreenView;

DESCRIBE(EquipmentScreen) {
    FIELDS(EquipmentPreview, _bottomMenuVisibilityController, InventorySection, WeaponSection, EquipSection,
           ClothStore, CharmsStoreScreen);
    NEEDS(EquipmentPreview, InventorySection, WeaponSection, EquipSection, ClothStore, CharmsStoreScreen);
    METHODS(ShowTab, HideTab, OpenShopItem, BackToInventory, ShowInventory, ShowCloth, ShowCharms,
            ShowMainWeapon, ShowSpecialWeapon, ShowSidearmWeapon, ShowAmmo, ShowAmmoWithItem, ShowHead,
            ShowBody, ShowLegs, ShowFoot);
}

// ---- Setup
void EquipmentScreen::OnCreated() {
    // This event is static and does not belong to the page, so OnDestroyed has to unsubscribe from
    // it.
    IPurchasesManager::PurchaseEvent.Add(this, &EquipmentScreen::OnPurchase);
    Obj().GetComponent<UIScreenView>()->HidingEvent.Add(this, &EquipmentScreen::OnHide);
    // The inventory also gets the page itself, because its slots open the other sections.
    InventorySection->Init(EquipmentPreview, this);
    WeaponSection->Init(EquipmentPreview);
    EquipSection->Init(EquipmentPreview);
    ClothStore->Init(EquipmentPreview);
    CharmsStoreScreen->Init(EquipmentPreview);
    // Each value of EquipmentPage is listed here. A new page needs an entry here and a case in
    // GetSection, which would otherwise return the inventory for it.
    for (EquipmentPage page : {EquipmentPage::Inventory, EquipmentPage::Weapons, EquipmentPage::Outfit,
                               EquipmentPage::Cloth, EquipmentPage::Charms}) {
        GetSection(page).BackRequested.Add(this, &EquipmentScreen::BackToInventory);
        GetSection(page).StateChanged.Add(this, &EquipmentScreen::OnSectionStateChanged);
    }
}
void EquipmentScreen::OnEnabled() {
    // Hiding the page released the request on the bottom menu, so a remembered shop has to push it
    // again.
    UpdateBottomMenu();
    GetSection(_state.Page).Restore();
    ShowPreviewContext();
    GetSection(_state.Page).ApplyPreview();
    SelectTargetItem();
}
// Runs when the screen view hides and again from OnDisabled; the second time there is no request
// left to release.
void EquipmentScreen::OnHide() {
    ReleaseBottomMenu();
    EquipmentPreview->Clear();
}
void EquipmentScreen::OnDisabled() {
    // If the routine is stopped before its frame has passed, _targetItem is still set, and the
    // next OnEnabled starts the selection again.
    StopRoutine(_selecting);
    OnHide();
}
void EquipmentScreen::OnDestroyed() {
    ReleaseBottomMenu();
    IPurchasesManager::PurchaseEvent.Remove(this, &EquipmentScreen::OnPurchase);
}

void EquipmentScreen::OnPurchase(std::string key, PurchaseActionTypes action) {
    // Purchases whose key is not an item in the repository are left out of the statistic.
    if (action == PurchaseActionTypes::Buy && ItemsRepository::IsExist(key))
        Achievements::AchievementsSystem::AddStatG("BuyItems", 1);
}

// ---- Navigation
void EquipmentScreen::ShowTab() {
    Obj().GetComponent<TabContent>()->ShowTab();
}
void EquipmentScreen::HideTab() {
    Obj().GetComponent<TabContent>()->HideTab();
}
void EquipmentScreen::Navigate(EquipmentViewState state) {
    _state = state;
    UpdateBottomMenu();
    EquipmentScreenSection& section = GetSection(state.Page);
    section.Open(state);
    // The shared context goes first so that the section has the last word. The charms section, for
    // instance, resets the soldier to his loadout in ApplyPreview and then brings its weapon back.
    ShowPreviewContext();
    section.ApplyPreview();
    SelectTargetItem();
}
// Body armour, for example, leads to the Outfit page at BodyIndex. An item that is neither weapon
// nor outfit leads to the inventory, where SelectWhenLaidOut drops it unselected.
void EquipmentScreen::OpenShopItem(Ref<ItemDataSO> item) {
    EquipmentViewState state = GetShopStateForItem(item);
    _targetItem = item;
    // Set before ShowTab, because if that enables the page, OnEnabled already reads _state.
    // Navigate then opens the exact tab, which Restore would not know about.
    _state = state;
    ShowTab();
    Navigate(state);
}
void EquipmentScreen::ShowAmmoWithItem(Ref<ItemDataSO> item) {
    // Must be set before ShowAmmo, since Navigate ends by looking for a target item.
    _targetItem = item;
    ShowAmmo();
}
bool EquipmentScreen::TryBack() {
    // False tells the caller that no step back was made here.
    if (!IsLive() || _state.Page == EquipmentPage::Inventory) return false;
    BackToInventory();
    return true;
}
void EquipmentScreen::OnSectionStateChanged(EquipmentViewState state) {
    // The section has changed its tab by itself, so the state is only recorded. Calling Navigate
    // here would open the section a second time.
    _state = state;
    UpdateBottomMenu();
}

// ---- Sections
EquipmentScreenSection& EquipmentScreen::GetSection(EquipmentPage page) const {
    switch (page) {
        case EquipmentPage::Weapons: return *WeaponSection;
        case EquipmentPage::Outfit: return *EquipSection;
        case EquipmentPage::Cloth: return *ClothStore;
        case EquipmentPage::Charms: return *CharmsStoreScreen;
        default: return *InventorySection;
    }
}
EquipmentViewState EquipmentScreen::GetShopStateForItem(const Ref<ItemDataSO>& item) const {
    if (auto* weapon = Cast<WeaponDataSO>(item.Get()))
        return {EquipmentPage::Weapons, GetWeaponTabIndex(weapon->AllowedSlot), weapon->AllowedSlot};
    if (auto* outfit = Cast<OutfitDataSO>(item.Get()))
        return {EquipmentPage::Outfit, GetOutfitTabIndex(outfit->OutfitType)};
    // The default state: the inventory, with no tab and no slot.
    return {};
}
int EquipmentScreen::GetWeaponTabIndex(EquipmentSlots slotType) const {
    if (slotType == EquipmentSlots::Sidearm) return WeaponSection->SidearmIndex;
    if (slotType == EquipmentSlots::Special) return WeaponSection->SpecialIndex;
    // Any slot other than Sidearm and Special ends up on the main tab.
    return WeaponSection->MainIndex;
}
int EquipmentScreen::GetOutfitTabIndex(OutfitTypes type) const {
    if (type == OutfitTypes::BodyArmor) return EquipSection->BodyIndex;
    if (type == OutfitTypes::Pants) return EquipSection->LegsIndex;
    if (type == OutfitTypes::Boots) return EquipSection->FootIndex;
    return EquipSection->HeadIndex;
}

// ---- What the page does for its sections
void EquipmentScreen::ShowPreviewContext() {
    EquipmentPreview->SetPlace(GetSection(_state.Page).PreviewPlace);
    // The other pages get no reset here; the charms section does its own in OnApplyPreview.
    if (_state.Page == EquipmentPage::Cloth) {
        EquipmentPreview->ResetToLoadout();
        EquipmentPreview->FocusBody();
    } else if (_state.Page == EquipmentPage::Inventory) {
        EquipmentPreview->ResetToLoadout();
        EquipmentPreview->HideWeaponPreview();
        EquipmentPreview->FocusFullbody();
    }
}
void EquipmentScreen::UpdateBottomMenu() {
    const Ref<VisibilityController>& menu = _bottomMenuVisibilityController;
    if (_state.Page == EquipmentPage::Inventory) return ReleaseBottomMenu();
    // Called on each navigation and each enabling, so the check keeps it to one push. Going from
    // Weapons to Outfit keeps the request that is there, and a single release is then enough.
    if (menu && !menu->HasRequest(_bottomMenuVisibilityRequest)) menu->Push(_bottomMenuVisibilityRequest);
}
void EquipmentScreen::ReleaseBottomMenu() {
    const Ref<VisibilityController>& menu = _bottomMenuVisibilityController;
    if (menu && menu->HasRequest(_bottomMenuVisibilityRequest)) menu->Release(_bottomMenuVisibilityRequest);
}

// ---- Selecting the item that the player was sent here for
void EquipmentScreen::SelectTargetItem() {
    if (_targetItem) StartRoutine(_selecting, SelectWhenLaidOut());
}
Routine EquipmentScreen::SelectWhenLaidOut() {
    // The section may have built its tiles in this very frame. Waiting one frame and forcing the
    // layout gives them their places before one is selected.
    co_await NextFrame{};
    Ui::ForceLayout();
    // Emptied on use, so that enabling the page later does not select the item again.
    Ref<ItemDataSO> item = std::exchange(_targetItem, nullptr);
    // The item is passed without a cast, because the ammo tab of this section also sells things
    // that are not weapons.
    if (_state.Page == EquipmentPage::Weapons) WeaponSection->SelectItem(item);
    if (_state.Page == EquipmentPage::Outfit) EquipSection->SelectItem(Cast<OutfitDataSO>(item.Get()));
}
