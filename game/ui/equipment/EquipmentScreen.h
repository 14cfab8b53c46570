// The menu's equipment page: the soldier in the middle and one of five sections around him. It remembers
// which section was open last.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/ui/equipment/PlayerEquipmentScreen.h"
#include "game/ui/equipment/shops/BodyShop.h"
#include "game/ui/equipment/shops/CharmsShop.h"
#include "game/ui/equipment/shops/OutfitShop.h"
#include "game/ui/equipment/shops/WeaponShop.h"
#include "game/ui/menu/IMainMenu.h"
#include "game/ui/screens/BackKey.h"
#include "game/ui/widgets/VisibilityController.h"

// The Show methods all come down to Navigate, so a new way into a section should go through it
// too. Each section keeps its own copy of the state, which has to agree with _state: Open writes
// the section's copy, and StateChanged carries the player's tab changes back here.
class EquipmentScreen : public Component, public IEquipmentScreen, public IBackStep {
    COMPONENT(EquipmentScreen, Component)
public:
    Ref<EquipmentPreviewController> EquipmentPreview;
    Ref<PlayerEquipmentScreen> InventorySection;
    Ref<WeaponShop> WeaponSection;
    Ref<OutfitShop> EquipSection;
    Ref<BodyShop> ClothStore;
    Ref<CharmsShop> CharmsStoreScreen;

    void ShowTab();
    void HideTab();
    void Navigate(EquipmentViewState state);
    void OpenShopItem(Ref<ItemDataSO> item) override;  // opens the shop that sells it, with it selected
    bool TryBack() override;

    // ---- Sections and their tabs
    void ShowInventory() { Navigate({}); }
    // Does the same as ShowInventory; it answers the sections' BackRequested and the back key.
    void BackToInventory() { Navigate({}); }
    void ShowCloth() { Navigate({EquipmentPage::Cloth}); }
    // Charms have no tabs, hence -1; the slot tells the section which weapon to show and change.
    void ShowCharms(EquipmentSlots slotType) { Navigate({EquipmentPage::Charms, -1, slotType}); }
    // This and the similar methods take no arguments so that slot buttons can be bound to them
    // directly. SlotType stays None here, whereas GetShopStateForItem fills it in for a weapon.
    void ShowMainWeapon() { Navigate({EquipmentPage::Weapons, WeaponSection->MainIndex}); }
    void ShowSpecialWeapon() { Navigate({EquipmentPage::Weapons, WeaponSection->SpecialIndex}); }
    void ShowSidearmWeapon() { Navigate({EquipmentPage::Weapons, WeaponSection->SidearmIndex}); }
    // Ammo is a tab of the weapon section, not a page of its own.
    void ShowAmmo() { Navigate({EquipmentPage::Weapons, WeaponSection->AmmoIndex}); }
    void ShowAmmoWithItem(Ref<ItemDataSO> item);
    void ShowHead() { Navigate({EquipmentPage::Outfit, EquipSection->HeadIndex}); }
    void ShowBody() { Navigate({EquipmentPage::Outfit, EquipSection->BodyIndex}); }
    void ShowLegs() { Navigate({EquipmentPage::Outfit, EquipSection->LegsIndex}); }
    void ShowFoot() { Navigate({EquipmentPage::Outfit, EquipSection->FootIndex}); }

    EquipmentScreenSection& GetSection(EquipmentPage) const;
    EquipmentViewState GetShopStateForItem(const Ref<ItemDataSO>&) const;
    const EquipmentViewState& State() const { return _state; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    using PurchaseActionTypes = Zemko::PurchasesSystem::PurchaseActionTypes;
    int GetWeaponTabIndex(EquipmentSlots) const;
    int GetOutfitTabIndex(OutfitTypes) const;
    void ShowPreviewContext();
    void UpdateBottomMenu();
    void ReleaseBottomMenu();
    void SelectTargetItem();
    Routine SelectWhenLaidOut();
    void OnSectionStateChanged(EquipmentViewState state);
    void OnPurchase(std::string key, PurchaseActionTypes);
    void OnHide();

    Ref<VisibilityController> _bottomMenuVisibilityController;  // hides the menu under a shop; may be missing
    // The same token is used to push, check and release, so the page withdraws only its own
    // request.
    VisibilityController::Request _bottomMenuVisibilityRequest = std::make_shared<VisibilityRequest>();
    // Starts as the inventory with no tab, which is what the first enabling shows.
    EquipmentViewState _state;
    Ref<ItemDataSO> _targetItem;  // to be selected once its section is laid out
    // Kept so that OnDisabled can stop a selection that is still waiting.
    RoutineHandle _selecting;
};
