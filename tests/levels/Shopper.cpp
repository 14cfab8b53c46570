/*
 * Raises the main gun and the outfits step by step, with the money that a share of the earnings
 * allows. A visit first takes the waiting awards, so that their money counts too. It then compares
 * all main weapons and outfits with what is worn in their place, pays for the offer with the most
 * relative gain per price, puts it on or upgrades it, and compares anew. Each step changes what
 * the next comparison starts from. The visit ends when no offer is worth it or a payment is
 * refused.
 */
#include "tests/levels/Shopper.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/awards/AchievementsSystem.h"

using GamePurchases::CurrencyTypes;
using GamePurchases::TransactionData;
using GamePurchases::WalletManager;

namespace {

// A default offer has no item and a gain of 0, which FindBest turns down, so it also serves as
// "nothing to buy".
struct Offer {
    Ref<ItemDataSO> Item;
    int Price = 0;
    double Gain = 0;  // the relative gain in damage or health

    // The 1 keeps a free item from dividing by zero: a gain of 0.2 is worth 0.2 for nothing and
    // 0.002 at a price of 99.
    double Value() const { return Gain / (Price + 1); }
};

int Worth(ItemDataSO& item, int level) {
    if (auto* weapon = Cast<WeaponDataSO>(&item)) return weapon->GetTotalDamage(level);
    if (auto* outfit = Cast<OutfitDataSO>(&item)) return outfit->GetHealth(level);
    return 0;
}

// For the worn item the offer is its next upgrade, for another one the item itself, free if
// already owned. The gain is set against the player's total: with 200 health in all, clothes of 60
// in place of 40 gain 20 / 200 = 0.1.
Offer Consider(const Ref<ItemDataSO>& item, const Ref<ItemDataSO>& worn, int all) {
    const ItemUpgradeData& upgrades = item->Upgrades;
    int has = worn ? Worth(*worn, -1) : 0;
    if (item == worn) {
        if (!upgrades.IsUpgradeable() || !upgrades.CanNextUpgrade(*item)) return {};
        int next = upgrades.GetUpgradeIndexNext(*item);
        return {item, upgrades.GetUpgradeStage(next)->GetPrice(CurrencyTypes::Money).Value,
                double(Worth(*item, next) - has) / all};
    }
    const GamePurchases::PriceItem& price = item->ShopData.Price;
    ItemAvailabilityService& shop = *The<ItemAvailabilityService>;
    bool isSold = price.Type == CurrencyTypes::Money && price.Value > 0 && shop.IsUnlocked(*item);
    if (!isSold && !shop.IsPurchased(*item)) return {};
    return {item, shop.IsPurchased(*item) ? 0 : price.Value, double(Worth(*item, -1) - has) / all};
}

Ref<ItemDataSO> WornInPlaceOf(ItemDataSO& item) {
    const PlayerEquipment& owned = *The<PlayerEquipment>;
    auto* outfit = Cast<OutfitDataSO>(&item);
    return ItemsRepository::GetFromKey(outfit ? owned.GetOutfit(outfit->OutfitType)
                                              : owned.GetItemFromSlot(EquipmentSlots::Main));
}

Offer FindBest(int money) {
    const PlayerEquipment& owned = *The<PlayerEquipment>;
    Offer best;
    for (const Ref<ItemDataSO>& item : ItemsRepository::GetSourceList()->Items) {
        auto* weapon = Cast<WeaponDataSO>(item.Get());
        if (weapon ? weapon->AllowedSlot != EquipmentSlots::Main : !Cast<OutfitDataSO>(item.Get())) continue;
        int all = weapon ? owned.GetMainTotalDamage() : owned.GetTotalPlayerHealth();
        Offer offer = Consider(item, WornInPlaceOf(*item), std::max(all, 1));
        // The smallest gain also ends the swapping of owned items, which cost nothing: the way
        // back to the weaker one has a negative gain.
        if (offer.Gain > 0.01 && offer.Value() > best.Value() && offer.Price <= money) best = offer;
    }
    return best;
}

void Take(ItemDataSO& item) {
    PlayerEquipment& owned = *The<PlayerEquipment>;
    if (&item == WornInPlaceOf(item).Get())
        return item.Upgrades.SetUpgradeLevel(item, item.Upgrades.GetUpgradeIndexNext(item));
    if (!The<ItemAvailabilityService>->IsPurchased(item)) The<ItemAvailabilityService>->Buy(item);
    if (auto* outfit = Cast<OutfitDataSO>(&item)) owned.SetOutfit(outfit->Key, outfit->OutfitType);
    else owned.SetItemToSlot(item.Key, EquipmentSlots::Main);
}

void FetchAwards() {
    using Achievements::AchievementsSystem;
    for (const auto& award : The<AchievementsSystem>->AchievementsList->Items) {
        if (!award || !AchievementsSystem::CanTakeRewardG(award)) continue;
        AchievementsSystem::SetRewardTakenG(award, true);
        for (const GameRewards::RewardItem& item : award->RewardItems)
            GameRewards::RewardDataApplyer::ApplyReward(item.GetReward(), "achievements");
    }
}

}  // namespace

// What must stay is a share of all earnings, spent money included. With a part of 50 and 100 in
// hand he may spend 50; after that it is 50 - (50 + 50) * 50 / 100 = 0.
int Shopper::CanSpend() const {
    int has = The<WalletManager>->GetCount("money");
    return has - (has + _spent) * (100 - _part) / 100;
}

void Shopper::Visit() {
    if (_part == 0) return;
    FetchAwards();
    while (true) {
        Offer best = FindBest(CanSpend());
        if (!best.Item) return;
        auto spend = TransactionData::CreateSpend(CurrencyTypes::Money, best.Item->Key,
                                                  TransactionData::SpendActions::buy, "test");
        // A refused payment has to end the visit, since the same offer would be the best again.
        if (best.Price > 0 && !The<WalletManager>->TrySpend(best.Price, spend, true)) return;
        _spent += best.Price;
        Take(*best.Item);
    }
}
