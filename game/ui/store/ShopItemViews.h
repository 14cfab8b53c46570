// Tiles of the store that give an item for watching videos.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/services/ads/SummaryReward.h"
#include "game/ui/items/ItemViews.h"

// A tile whose reward takes several videos. The controller counts them; a subclass supplies
// OnAwake for its setup and OnReward for what is given.
class SummaryRewardShopItemView : public ShopItemView {
    COMPONENT(SummaryRewardShopItemView, ShopItemView)
public:
    Ref<Label> ViewsCounter;
    Ref<SummaryReward> RewardController;  // counts the videos

    void SetData(Ref<ItemDataSO> item) override { ItemData = item; }
    virtual void UpdateView();
    // Runs at the end of OnCreated, when the controller's events are already connected.
    virtual void OnAwake() {}
    // Called when the controller reports the reward as applied. UpdateView follows, so an override
    // needn't call it.
    virtual void OnReward() {}

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // The two numbers are ignored, because UpdateView reads the progress from the controller
    // itself.
    void OnProgress(int, int) { UpdateView(); }
    void OnApplied();
};

// Gives one more of a consumable.
class UsageItemShopItemView : public SummaryRewardShopItemView {
    COMPONENT(UsageItemShopItemView, SummaryRewardShopItemView)
public:
    int Count = 1;
    Ref<Label> CountView, ItemCountView;
    std::string ItemKey = "UsageItem_AIDKit", RewardKey = "ShopReward_AIDKit";

    void UpdateView() override;
    void OnAwake() override;
    void OnReward() override;
};

// Gives one more grenade, up to a limit.
class GrenadeVipShopItemView : public ShopItemView {
    COMPONENT(GrenadeVipShopItemView, ShopItemView)
public:
    Ref<WeaponDataSO> WeaponData;
    Ref<Label> ItemCountView;
    int ItemcountMax = 3;
    // Active only while the player has fewer than ItemcountMax.
    std::vector<Ref<SceneObject>> DisableIsFull;

    void SetData(Ref<ItemDataSO> item) override;
    virtual void OnReward();
    void UpdateView();

    void OnCreated() override { UpdateView(); }
    void OnEnabled() override;
    void OnDisabled() override;
};
