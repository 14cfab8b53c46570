// A shop with a page for each slot of the loadout. The soldier wears the selected item even before it is
// bought.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/equipment/shops/ItemShop.h"
#include "game/ui/equipment/shops/Pages.h"
#include "game/ui/widgets/layout/RectTransforms.h"

class TabbedShop : public ItemShop {
    COMPONENT(TabbedShop, ItemShop)
public:
    Ref<Zemko::TabMenu::TabMenu> TabMenu;
    Ref<ButtonContent> BuyVipButton;
    Ref<ButtonContent> PurchasedEquipButton, PurchasedUpgradeButton;
    Ref<Prefab> ItemDialogAsset;           // with an UpgradeItemDialog
    Ref<RectTransformFollow> ItemPointer;  // shows the value of the item he tries on
    Ref<Label> ItemPointerParameterView;
    Ref<Label> ItemPointerDifferenceView;  // compared with the item he wears there
    Colour BetterColour, WorseColour;

    void Init(Ref<EquipmentPreviewController> previewController) override;
    void SelectItem(Ref<ItemDataSO> item);
    void OnBuySelected();
    void OnEquipSelected();
    void OnUpgradeSelected();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    void OnOpen(EquipmentViewState state) override;
    void OpenPage(int tabIndex) { Open({_page, tabIndex}); }

    explicit TabbedShop(EquipmentPage page) : _page(page) {}
    virtual void FocusPreview(int tabIndex) = 0;
    virtual Ref<SceneObject> FindPointed() const = 0;  // the selected item on the soldier, if he wears it
    virtual int ParameterOf(ItemDataSO&) const = 0;

private:
    using PurchaseActionTypes = Zemko::PurchasesSystem::PurchaseActionTypes;
    Ref<ShopPage> CurrentPage() const;
    bool IsCounted() const;
    ItemDeal Deal() const;  // for the selected item
    void ShowTab(int index);
    void Select(Ref<ItemDataSO> item);
    void RefreshSelection(bool resetLoadout);
    void UpdateView(bool resetLoadout);
    void UpdateControls();
    void UpdatePointer();
    int WornParameter() const;

    void OnShowTab(int index);
    void OnItemSelected(Ref<ItemDataSO>);
    void OnPageItemViewsRebuilt(Ref<ShopPage>);
    void OnEquipChanged() { RefreshSelection(false); }
    void OnPurchase(std::string key, PurchaseActionTypes);

    EquipmentPage _page;
    Ref<Zemko::UISystem::DialogPopup> _dialogInstance;
    bool _isDialogActive = false;
};
