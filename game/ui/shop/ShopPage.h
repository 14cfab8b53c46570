// A page of a shop: its things as tiles, one of them selected.
#pragma once
#include "game/economy/items/ItemsListSO.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/ui/shop/ShopItemView.h"
#include "game/ui/tabs/TabMenu.h"

class ShopPage : public Zemko::TabMenu::TabContent {
    COMPONENT(ShopPage, Zemko::TabMenu::TabContent)
public:
    Ref<ItemsListSO> ItemsList;
    Ref<UiRect> ContentRoot;
    std::vector<Ref<Prefab>> ItemTemplates;  // by rarity; the last one also for those above
    Ref<Prefab> AlwaysLockedItemTemplate;
    int _alwaysLockedStartLevel = 10;     // the location that the first placeholder names
    Event<Ref<ItemDataSO>> ItemSelected;  // the player picked one
    Event<Ref<ShopPage>> ItemViewsRebuilt;

    const std::vector<Ref<ShopItemView>>& ItemViews() const { return _itemViews; }

    void RefreshView();
    Ref<ItemDataSO> GetSelection(const Ref<ItemDataSO>& currentSelection) const;
    bool IsItemSelectable(const Ref<ItemDataSO>&) const;
    void SetSelectedItem(Ref<ItemDataSO>);
    Ref<ShopItemView> GetItemView(const Ref<ItemDataSO>&) const;

    virtual EquipmentSlots GetItemSlotType(ItemDataSO&) const { return EquipmentSlots::None; }
    virtual bool IsItemEquipped(ItemDataSO&) const { return false; }
    virtual void Equip(ItemDataSO&) const {}
    virtual bool CanTakeOff() const { return false; }  // the place may stay empty
    virtual void TakeOff() const {}

protected:
    void OnShow() override;
    virtual bool IsSold(ItemDataSO&) const { return true; }

private:
    void Clear();
    Ref<ShopItemView> CreateItemView(ItemDataSO&);
    void OnItemClicked(Ref<ShopItemView>);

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
};

class OutfitPage : public ShopPage {
    COMPONENT(OutfitPage, ShopPage)
public:
    OutfitTypes OutfitType = OutfitTypes::Headgear;
    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
};

// Grenades and aid kits.
class AmmoPage : public ShopPage {
    COMPONENT(AmmoPage, ShopPage)
public:
    EquipmentSlots GetItemSlotType(ItemDataSO&) const override;
    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
};

// Colours for the whole body.
class SkinPage : public ShopPage {
    COMPONENT(SkinPage, ShopPage)
public:
    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
};

// What hangs on the weapon of a slot.
class CharmPage : public ShopPage {
    COMPONENT(CharmPage, ShopPage)
public:
    EquipmentSlots SlotType = EquipmentSlots::Main;

    bool IsItemEquipped(ItemDataSO&) const override;
    void Equip(ItemDataSO&) const override;
    bool CanTakeOff() const override { return true; }
    void TakeOff() const override;
};
