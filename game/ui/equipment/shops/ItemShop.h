// What the equipment page's shops share: a selected item, and the controls to buy or use it.
#pragma once
#include "game/economy/purchases/ItemDeal.h"
#include "game/ui/equipment/EquipmentScreenSection.h"
#include "game/ui/widgets/buttons/ButtonContent.h"

class ItemShop : public EquipmentScreenSection {
    COMPONENT(ItemShop, EquipmentScreenSection)
public:
    std::string Placement = "store";  // the source that purchases are reported with
    Ref<SceneObject> NonSelectedControls, LockedControls;
    Ref<SceneObject> BuyControls, PurchasedControls;  // both are shown for a consumable that he owns
    Ref<ButtonContent> BuyMoneyButton, BuyGoldButton;
    Ref<Label> ItemNameView, ItemAboutView;  // the selected item's name and its use
    Ref<Button> CloseButton;
    Hook<> TryCloseEvent;

    virtual void Init(Ref<EquipmentPreviewController> previewController);
    void TryClose();
    const Ref<ItemDataSO>& SelectedItem() const { return _selectedItemData; }

protected:
    void ShowDeal(const ItemDeal&);

    Ref<EquipmentPreviewController> _previewController;
    Ref<ItemDataSO> _selectedItemData;
};
