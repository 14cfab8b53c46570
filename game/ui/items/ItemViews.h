// Tiles of the shops, one for each item: locked, for sale, or owned.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/save/records/EquipmentSlots.h"
#include "game/core/utility/SpritesListSO.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/ui/notifications/AppNotificationBadgeView.h"
#include "game/ui/widgets/StateSwitchers.h"
#include "game/ui/widgets/progress/SuccessfulActionView.h"

enum class ShopItemPurchaseType {
    UnlockItem,  // bought once, then owned
    BuyCount     // each purchase adds one
};

class ShopItemView : public Component {
    COMPONENT(ShopItemView, Component)
public:
    Ref<ItemDataSO> ItemData;
    bool Equipped = false;
    Ref<Label> NameView, LockInfoView;
    Ref<Image> IconView, RarityFrame;
    Ref<SpritesListSO> RarityFrames;
    Ref<SceneObject> EquippedMark, SelectedMark;
    Ref<ObjectsActiveStateSwitcher> ViewStateSwitcher;  // "locked", "unlocked", "purchased"
    Ref<AppNotificationBadgeView> NotificationBage;
    Ref<SuccessfulActionView> SuccessfulBuyView;
    Hook<Ref<ShopItemView>> ClickEvent;

    virtual ShopItemPurchaseType PurchaseType() const { return ShopItemPurchaseType::UnlockItem; }
    virtual void SetData(Ref<ItemDataSO> item);
    virtual void SetEquipped(bool flag);
    virtual void OnPurchasedNotify();

    void SetSelected(bool flag);
    virtual bool CanBeSelected() const { return IsUnlocked(); }
    bool IsUnlocked() const;
    void OnClick();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    virtual void OnUpdateData();
    void Listen(bool value);
    void Refuse(const char* why);  // the item is of another kind: the tile keeps the old one

private:
    std::string LockInfo() const;
};

class WeaponItemView : public ShopItemView {
    COMPONENT(WeaponItemView, ShopItemView)
public:
    Ref<Label> FirepowerView;

    void SetData(Ref<ItemDataSO> item) override;

protected:
    void OnUpdateData() override;
};

class EquipItemView : public ShopItemView {
    COMPONENT(EquipItemView, ShopItemView)
public:
    Ref<Label> HealthView;

    void SetData(Ref<ItemDataSO> item) override;

protected:
    void OnUpdateData() override;
};

class CharmItemView : public ShopItemView {
    COMPONENT(CharmItemView, ShopItemView)
public:
    bool CanBeSelected() const override;
};

// Consumables, with their number and their effects.
class AmmoItemView : public ShopItemView {
    COMPONENT(AmmoItemView, ShopItemView)
public:
    std::vector<Ref<Label>> ParametersViews;  // for the item's parameters, in their order
    // The slot in which it counts as equipped; a weapon names its own.
    EquipmentSlots EquipType = EquipmentSlots::Throwable1;
    Ref<Label> ItemCountView;

    void SetData(Ref<ItemDataSO> item) override;

    ShopItemPurchaseType PurchaseType() const override { return ShopItemPurchaseType::BuyCount; }
    bool IsEquippedInSlot() const;

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    void OnUpdateData() override;
    virtual void OnUpdateParameters();

private:
    void OnEquipChanged() { OnUpdateData(); }
};

// Shows damage and radius, which grow with upgrades. A grenade is no longer new once its tile has been drawn.
class GrenadeItemView : public AmmoItemView {
    COMPONENT(GrenadeItemView, AmmoItemView)
public:
    void SetData(Ref<ItemDataSO> item) override;

protected:
    void OnUpdateParameters() override;
};

// The placeholder of an item that is still in development.
class ShopItemViewAlwaysLocked : public ShopItemView {
    COMPONENT(ShopItemViewAlwaysLocked, ShopItemView)
public:
    void SetData(Ref<ItemDataSO> item) override { ItemData = item; }
    void SetLockInfo(int locationIndex);
    bool CanBeSelected() const override { return false; }

protected:
    void OnUpdateData() override {}
};
