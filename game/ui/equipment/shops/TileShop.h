// A shop whose items all fit on one page: charms, colours.
#pragma once
#include "game/ui/equipment/shops/ItemShop.h"
#include "game/ui/items/ItemViews.h"

class TileShop : public ItemShop {
    COMPONENT(TileShop, ItemShop)
public:
    Ref<UiRect> ItemsRoot;
    Ref<Button> EquipButton;

    void Init(Ref<EquipmentPreviewController> previewController) override;
    virtual void OnBuySelected();
    void OnEquipSelected();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    virtual void BuildItems() = 0;
    virtual bool IsEquipped(const ItemDataSO&) const = 0;
    virtual void Equip(const ItemDataSO&) = 0;
    virtual void Preview(const Ref<ItemDataSO>&) = 0;
    virtual void OnEquipChanged() { RefreshSelection(); }
    virtual void OnUpdateControls(const ItemDeal&) {}

    void RebuildItems();
    void AddItemView(const Ref<ItemDataSO>& item, const Ref<Prefab>& tile);
    Ref<ShopItemView> GetItemView(const Ref<ItemDataSO>&) const;
    void Select(Ref<ItemDataSO> item);
    void RefreshSelection();  // the last selection, else what he wears, else the first possible item
    void UpdateView();
    void PutOnBought(const Ref<ItemDataSO>& item);
    ItemDeal Deal() const;  // for the selected item

private:
    void OnItemClicked(Ref<ShopItemView>);
    void OnItemUpdated(Ref<ItemDataSO>);

    std::vector<Ref<ShopItemView>> _itemViews;
};
