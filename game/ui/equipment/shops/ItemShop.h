// What the equipment page's shops share: a selected thing, and the controls for what may be done with it.
#pragma once
#include "game/economy/purchases/ItemDeal.h"
#include "game/ui/equipment/EquipmentScreenSection.h"
#include "game/ui/widgets/buttons/ButtonContent.h"

class ItemShop : public EquipmentScreenSection {
    COMPONENT(ItemShop, EquipmentScreenSection)
public:
    std::string Placement = "store";  // which source purchases are reported with
    Ref<SceneObject> NonSelectedControls, LockedControls;
    Ref<SceneObject> BuyControls, PurchasedControls;  // both for a counted thing that he has
    Ref<ButtonContent> BuyMoneyButton, BuyGoldButton;
    Ref<Label> ItemNameView, ItemAboutView;  // what the selected thing is called, what it is good for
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
