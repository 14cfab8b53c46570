// A page of a shop: its items as tiles, one of them selected.
#pragma once
#include "game/economy/items/ItemsListSO.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/player/preview/EquipmentPreviewController.h"
#include "game/ui/items/ItemViews.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

namespace eng {
class ScrollView;
}

class ShopPage : public Zemko::TabMenu::TabContent {
    COMPONENT(ShopPage, Zemko::TabMenu::TabContent)
public:
    Ref<ItemsListSO> ItemsList;
    Ref<UiRect> ContentRoot;
    Ref<ScrollView> Scroll;
    std::vector<Ref<Prefab>> ItemTemplates;  // by rarity; the last one serves all higher ones
    Ref<Prefab> AlwaysLockedItemTemplate;
    int _alwaysLockedStartLevel = 10;     // the location named on the first placeholder
    Event<Ref<ItemDataSO>> ItemSelected;  // the player picked this item
    Event<Ref<ShopPage>> ItemViewsRebuilt;

    const std::vector<Ref<ShopItemView>>& ItemViews() const { return _itemViews; }

    void RefreshView();
    Ref<ItemDataSO> GetSelection(const Ref<ItemDataSO>& currentSelection) const;
    bool IsItemSelectable(const Ref<ItemDataSO>&) const;
    void SetSelectedItem(Ref<ItemDataSO>);
    Ref<ShopItemView> GetItemView(const Ref<ItemDataSO>&) const;

    void ScrollToItem(const Ref<ItemDataSO>&);
    void ScrollToItemView(int index);  // the tile's index on the page

    virtual EquipmentSlots GetItemSlotType(ItemDataSO&) const { return EquipmentSlots::None; }
    virtual bool IsItemEquipped(ItemDataSO&) const { return false; }
    virtual void Equip(ItemDataSO&) const {}
    virtual void ApplyPreview(EquipmentPreviewController&, const Ref<ItemDataSO>&) const {}  // he tries it on

    void OnEnabled() override;

protected:
    virtual bool IsSold(ItemDataSO&) const { return true; }

private:
    void Clear();
    Ref<ShopItemView> CreateItemView(ItemDataSO&);
    void ShowItem(const Ref<ItemDataSO>&);
    void CreateAlwaysLockedViews(int count);
    void OnItemClicked(Ref<ShopItemView>);
    void ScrollTo(SceneObject& tile);

    std::vector<Ref<ShopItemView>> _itemViews;
    std::vector<Ref<SceneObject>> _placeholders;
    Ref<ItemDataSO> _selectedItemData;
};

class WeaponPage : public ShopPage {
    COMPONENT(WeaponPage, ShopPage)
public:
    EquipmentSlots EquipType = EquipmentSlots::Main;

    EquipmentSlots GetItemSlotType(ItemDataSO&) const override { return EquipType; }
    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
    void ApplyPreview(EquipmentPreviewController&, const Ref<ItemDataSO>&) const override;

protected:
    bool IsSold(ItemDataSO& item) const override { return Cast<WeaponDataSO>(&item); }
};

class OutfitPage : public ShopPage {
    COMPONENT(OutfitPage, ShopPage)
public:
    OutfitTypes OutfitType = OutfitTypes::Headgear;

    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
    void ApplyPreview(EquipmentPreviewController&, const Ref<ItemDataSO>&) const override;

protected:
    bool IsSold(ItemDataSO& item) const override { return Cast<OutfitDataSO>(&item); }
};

// Grenades and aid kits.
class AmmoPage : public ShopPage {
    COMPONENT(AmmoPage, ShopPage)
public:
    EquipmentSlots GetItemSlotType(ItemDataSO&) const override;
    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;

private:
    AmmoItemView* TileOf(ItemDataSO&) const;
};
