/*
 * Fills in and sells the store tiles of both kinds. The real-money tile leaves the purchase to its
 * button and redraws on the button's events, while the bundle tile spends from the wallet and
 * applies the rewards itself in BuyClick. Both redraw on the shared PurchaseEvent too, because a
 * purchase made elsewhere can change what a tile shows or whether it should stay. UpdateView is
 * also where a tile that can't be bought again destroys its own object.
 */
#include "game/ui/store/VipShopItemViews.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/rewards/RewardsDialog.h"

using GamePurchases::TransactionData;
using GameRewards::RewardData;
using Zemko::PurchasesSystem::IPurchasesManager;
using Zemko::PurchasesSystem::PurchasesManager;

DESCRIBE(VipShopItemView_IAP) {
    FIELDS(BuyButton, CountView, BaseCountView, FirstBuyNotify, FirstBuyBonus, OnePurchasePerInstall,
           BuyEvent);
    NEEDS(BuyButton);
    METHODS(UpdateView);
}
DESCRIBE(VipShopItemView_Purchase) {
    FIELDS(BuyButton, RewardCountView, RewardIndexForView, ProductName, Rewards, Price, RewardsDialogAsset,
           PurchaseEvent);
    NEEDS(BuyButton);
    METHODS(BuyClick);
}

// ---- For real money
void VipShopItemView_IAP::OnCreated() {
    BuyButton->SuccessEvent.Add(this, &VipShopItemView_IAP::OnBought);
    BuyButton->FailEvent.Add(this, &VipShopItemView_IAP::OnButton);
    BuyButton->UpdateEvent.Add(this, &VipShopItemView_IAP::OnButton);
    IPurchasesManager::PurchaseEvent.Add(this, &VipShopItemView_IAP::OnPurchase);
}
void VipShopItemView_IAP::OnDestroyed() {
    // PurchaseEvent is a static member that outlives the tile, which therefore has to take itself
    // off the list here.
    IPurchasesManager::PurchaseEvent.Remove(this, &VipShopItemView_IAP::OnPurchase);
}
void VipShopItemView_IAP::OnBought(Product) {
    UpdateView();
    BuyEvent.Invoke();
}

void VipShopItemView_IAP::UpdateView() {
    const auto& product = BuyButton->ProductData;
    auto purchases = The<PurchasesManager>;
    if (!product || !purchases) return;  // the page runs without the game's services
    bool isOwned = purchases->IsPurchased(product->ID);
    if (OnePurchasePerInstall && isOwned) return World::Destroy(Obj());
    // Example: a payout of 100 with FirstBuyBonus shows 200 and the base count 100 until the
    // product is owned, then 100 and an empty base count.
    bool isDouble = FirstBuyBonus && !isOwned;
    // Only the first payout is shown; a product without payouts shows 0.
    int64_t count = product->Payouts.empty() ? 0 : int64_t(product->Payouts[0].Quantity);
    if (CountView) CountView->SetText(GameConfig::FormatNumber(isDouble ? 2 * count : count));
    if (BaseCountView) BaseCountView->SetText(isDouble ? GameConfig::FormatNumber(count) : "");
    if (FirstBuyNotify) FirstBuyNotify->SetActive(isDouble);
}

// ---- For money or gold
void VipShopItemView_Purchase::OnCreated() {
    BuyButton->GetButton()->Click.Add(this, &VipShopItemView_Purchase::BuyClick);
    IPurchasesManager::PurchaseEvent.Add(this, &VipShopItemView_Purchase::OnPurchase);
    UpdateView();
}
void VipShopItemView_Purchase::OnDestroyed() {
    IPurchasesManager::PurchaseEvent.Remove(this, &VipShopItemView_Purchase::OnPurchase);
}

// One purchased item is enough to make the whole bundle owned. Rewards without the Buy action
// don't count, and without the availability service nothing is owned.
bool VipShopItemView_Purchase::IsOwned() const {
    return The<ItemAvailabilityService> &&
           std::any_of(Rewards.begin(), Rewards.end(), [](const GameRewards::RewardItem& item) {
               RewardData reward = item.GetReward();
               Ref<ItemDataSO> thing = reward.GetItemData();
               return thing && Has(reward.ItemAction, RewardData::ItemActions::Buy) &&
                      The<ItemAvailabilityService>->IsPurchased(*thing);
           });
}

void VipShopItemView_Purchase::UpdateView() {
    if (IsOwned()) return World::Destroy(Obj());
    BuyButton->SetText(GameConfig::FormatNumber(Price.Value));
    // An index outside Rewards leaves the label as it is.
    if (RewardCountView && RewardIndexForView >= 0 && size_t(RewardIndexForView) < Rewards.size())
        RewardCountView->SetText(GameConfig::FormatNumber(Rewards[size_t(RewardIndexForView)].Count));
}

void VipShopItemView_Purchase::BuyClick() {
    if (IsOwned()) return;
    auto spend =
        TransactionData::CreateSpend(Price.Type, ProductName, TransactionData::SpendActions::buy, "vipstore");
    // Payment comes first: if the wallet refuses, nothing has been applied yet.
    if (!The<GamePurchases::WalletManager>->TrySpend(Price.Value, spend, true)) return;
    std::vector<RewardData> bought;
    for (const GameRewards::RewardItem& reward : Rewards) {
        // GetReward is called once for each reward, so the dialog gets the same data that was
        // applied.
        bought.push_back(reward.GetReward());
        GameRewards::RewardDataApplyer::ApplyReward(bought.back(), ProductName);
    }
    if (RewardsDialogAsset) RewardsDialog::ShowAsync(RewardsDialogAsset, bought);
    OnPurchased();
}
