// What the player can do with an item in the shops, and how it is bought.
//     ShowDeal(ItemDeal::Of(item, isCounted));
//     if (ItemDeal::TryBuy(item, isCounted, "store")) Equip(item);
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/wallet/CurrencyTypes.h"

struct ItemDeal {
    bool IsLocked = false;
    bool CanBuy = false;      // for Price, which may be a number of videos
    bool IsForClub = false;   // lent to club members, has no price
    bool CanTake = false;     // the player has it
    bool CanImprove = false;  // the player has it, and it has a table of upgrades
    GamePurchases::PriceItem Price;

    // Counted things are bought one by one, as often as the player likes.
    static ItemDeal Of(const ItemDataSO&, bool isCounted);

    // Pays and records the purchase. False when the player may not buy it, or lacks the money and is told so.
    static bool TryBuy(const ItemDataSO&, bool isCounted, const std::string& placement);
    // The same for a thing that a dialog offers, which may still be locked in the shops.
    static bool TryBuyOffered(const ItemDataSO&, bool isCounted, const std::string& placement);
    // Records a thing that is already paid for.
    static void Give(const ItemDataSO&, bool isCounted);
};
