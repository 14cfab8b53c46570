// A shop with its pages: shows the selected thing, and buys, equips and improves it.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/purchases/ItemDeal.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/shop/ShopPage.h"
#include "game/ui/widgets/ButtonContent.h"

class ShopSection : public Component {
    COMPONENT(ShopSection, Component)
public:
    std::string Placement = "store";
    Ref<Zemko::TabMenu::TabMenu> TabMenu;
    std::vector<Ref<ShopPage>> Pages;
    Ref<SceneObject> NonSelectedControls, LockedControls;
    Ref<SceneObject> BuyControls, PurchasedControls;  // both for a counted thing that he has
    Ref<ButtonContent> BuyMoneyButton, BuyGoldButton, BuyVipButton;
    Ref<ButtonContent> BuyRewardButton;  // for a price in videos, with how many have been watched
    Ref<RewardedVideoController> RewardedVideo;
    Ref<ButtonContent> PurchasedEquipButton, PurchasedUnequipButton, PurchasedUpgradeButton;
    Ref<Prefab> ItemDialogAsset;  // with an UpgradeItemDialog
    Hook<> TryCloseEvent;

    Ref<Image> ItemIconView;  // of the selected thing, as the next ones
    Ref<Label> ItemNameView, ItemParameterView, ItemAboutView;

    void ShowTab(int index) { TabMenu->SelectTab(index); }
    void SelectItem(Ref<ItemDataSO>);
    void OnBuySelected();
    void OnRewardButtonPressed();  // begins a video for the selected thing
    void OnEquipSelected();
    void OnUnequipSelected();
    void OnUpgradeSelected();
    void TryClose() { TryCloseEvent.Invoke(); }
    const Ref<ItemDataSO>& SelectedItem() const { return _selectedItemData; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using PurchaseActionTypes = Zemko::PurchasesSystem::PurchaseActionTypes;
    Ref<ShopPage> CurrentPage() const;
    bool IsCounted(ItemDataSO&) const;
    ItemDeal Deal() const;  // with the selected thing
    void ShowControls();
    void Take(ItemDataSO&);
    void RefreshSelection();
    void UpdateView();
    void OnRewardedVideoComplete();
    void OnItemSelected(Ref<ItemDataSO>);
    void OnPageRebuilt(Ref<ShopPage>) { RefreshSelection(); }
    void OnShowTab(int) { RefreshSelection(); }
    void OnPurchase(std::string key, PurchaseActionTypes);

    Ref<ItemDataSO> _selectedItemData;
    Ref<ItemDataSO> _pendingRewardItemData;  // whose video runs
    Ref<Zemko::UISystem::DialogPopup> _dialogInstance;
    bool _isDialogActive = false;
};

class WeaponShop : public ShopSection {
    COMPONENT(WeaponShop, ShopSection)
};
class OutfitShop : public ShopSection {
    COMPONENT(OutfitShop, ShopSection)
};
