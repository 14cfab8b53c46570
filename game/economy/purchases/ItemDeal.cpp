#include "game/economy/purchases/ItemDeal.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"

using GamePurchases::CurrencyTypes;
using GamePurchases::TransactionData;

ItemDeal ItemDeal::Of(const ItemDataSO& item, bool isCounted) {
    const ItemAvailabilityService& items = *The<ItemAvailabilityService>;
    ItemDeal deal;
    deal.Price = item.ShopData.Price;
    deal.CanTake = isCounted ? The<PlayerEquipment>->GetItemCount(item.Key) > 0 : items.IsPurchased(item);
    deal.CanImprove = deal.CanTake && item.Upgrades.IsUpgradeable();
    deal.IsLocked = !items.IsUnlocked(item) && !deal.CanTake;
    bool isWanted = items.IsUnlocked(item) && (isCounted || !deal.CanTake);
    deal.IsForClub = isWanted && item.ShopData.IsVip;
    deal.CanBuy = isWanted && !item.ShopData.IsVip;
    return deal;
}

bool ItemDeal::TryBuy(const ItemDataSO& item, bool isCounted, const std::string& placement) {
    return Of(item, isCounted).CanBuy && TryBuyOffered(item, isCounted, placement);
}
bool ItemDeal::TryBuyOffered(const ItemDataSO& item, bool isCounted, const std::string& placement) {
    const GamePurchases::PriceItem& price = item.ShopData.Price;
    bool isOwned = !isCounted && The<ItemAvailabilityService>->IsPurchased(item);
    if (isOwned || price.Type == CurrencyTypes::Reward) return false;
    auto spend =
        TransactionData::CreateSpend(price.Type, item.Key, TransactionData::SpendActions::buy, placement);
    if (!The<GamePurchases::WalletManager>->TrySpend(price.Value, spend, true)) return false;
    Give(item, isCounted);
    return true;
}

void ItemDeal::Give(const ItemDataSO& item, bool isCounted) {
    The<ItemAvailabilityService>->Buy(item);
    if (isCounted) The<PlayerEquipment>->AddItemCount(item.Key, 1);
}
