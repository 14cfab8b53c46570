// The store's tiles: currency for real money, and bundles for money or gold.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/economy/wallet/CurrencyTypes.h"
#include "game/ui/store/buttons/IAPButtonView.h"
#include "game/ui/widgets/buttons/ButtonContent.h"

class VipShopItemView_IAP : public Component {
    COMPONENT(VipShopItemView_IAP, Component)
public:
    using IAPButtonView = Zemko::PurchasesSystem::IAP::IAPButtonView;

    Ref<IAPButtonView> BuyButton;
    Ref<Label> CountView;      // how much it gives; may be missing
    Ref<Label> BaseCountView;  // the same without the first purchase's bonus; may be missing
    Ref<SceneObject> FirstBuyNotify;
    bool FirstBuyBonus = false;          // only shows that the first one pays double; the payouts do it
    bool OnePurchasePerInstall = false;  // the tile disappears after the purchase
    Hook<> BuyEvent;

    void UpdateView();

    void OnCreated() override;
    void OnStarted() override { UpdateView(); }
    void OnDestroyed() override;

private:
    using Product = IAPButtonView::Data;
    void OnPurchase(std::string, Zemko::PurchasesSystem::PurchaseActionTypes) { UpdateView(); }
    void OnButton(Product) { UpdateView(); }
    void OnBought(Product);
};

class VipShopItemView_Purchase : public Component {
    COMPONENT(VipShopItemView_Purchase, Component)
public:
    Ref<ButtonContent> BuyButton;
    Ref<Label> RewardCountView;  // may be missing
    int RewardIndexForView = 0;  // the reward whose count is shown; below 0: none
    std::string ProductName = "product_name";
    std::vector<GameRewards::RewardItem> Rewards;
    GamePurchases::PriceItem Price;
    Ref<Prefab> RewardsDialogAsset;  // shows what was bought; may be missing
    Hook<> PurchaseEvent;

    void UpdateView();
    void BuyClick();
    void OnPurchased() { PurchaseEvent.Invoke(); }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnPurchase(std::string, Zemko::PurchasesSystem::PurchaseActionTypes) { UpdateView(); }
    bool IsOwned() const;  // owns an item that can't be bought twice
};
