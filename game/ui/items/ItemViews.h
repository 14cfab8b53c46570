// Tiles of the shops: one thing each, as the player may have it.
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
    void Refuse(const char* why);  // a thing of another kind: it goes on showing what it showed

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

// Things that are used up, with how many the player has and what they do.
class AmmoItemView : public ShopItemView {
    COMPONENT(AmmoItemView, ShopItemView)
public:
    std::vector<Ref<Label>> ParametersViews;  // for its numbers, in their order
    // Where it counts as equipped; a weapon says it itself.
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

// Damage and radius grow with its upgrades. Once it is drawn it is no longer new.
class GrenadeItemView : public AmmoItemView {
    COMPONENT(GrenadeItemView, AmmoItemView)
public:
    void SetData(Ref<ItemDataSO> item) override;

protected:
    void OnUpdateParameters() override;
};

// The place of a thing that is still to come.
class ShopItemViewAlwaysLocked : public ShopItemView {
    COMPONENT(ShopItemViewAlwaysLocked, ShopItemView)
public:
    void SetData(Ref<ItemDataSO> item) override { ItemData = item; }
    void SetLockInfo(int locationIndex);
    bool CanBeSelected() const override { return false; }

protected:
    void OnUpdateData() override {}
};
