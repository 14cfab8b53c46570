// What the player may do with a thing of the shops, and the buying of it.
//     ShowDeal(ItemDeal::Of(item, isCounted));
//     if (ItemDeal::TryBuy(item, isCounted, "store")) Equip(item);
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/wallet/CurrencyTypes.h"

struct ItemDeal {
    bool IsLocked = false;
    bool CanBuy = false;      // for Price, which may be videos
    bool IsForClub = false;   // lent to members, without a price
    bool CanTake = false;     // he has it
    bool CanImprove = false;  // he has it, and it has a table of upgrades
    GamePurchases::PriceItem Price;

    // Counted things are bought by the piece, as often as he likes.
    static ItemDeal Of(const ItemDataSO&, bool isCounted);

    // Spends and records it. False where he may not buy it or lacks the money, which he is told.
    static bool TryBuy(const ItemDataSO&, bool isCounted, const std::string& placement);
    // The same for a thing that a dialog offers him, which may not be open in the shops yet.
    static bool TryBuyOffered(const ItemDataSO&, bool isCounted, const std::string& placement);
    // Records what he has paid for already.
    static void Give(const ItemDataSO&, bool isCounted);
};
