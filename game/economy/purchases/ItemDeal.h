// What the player may do with a thing of the shops, and the buying of it.
//     if (ItemDeal::Of(item, isCounted).CanBuy) ItemDeal::TryBuy(item, isCounted, "store", [&] { Equip(item);
//     });
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/wallet/CurrencyTypes.h"

struct ItemDeal {
    bool IsLocked = false;
    bool CanBuy = false;      // for Price, which may be videos
    bool IsForClub = false;   // lent to members, without a price
    bool CanTake = false;     // he has it
    bool CanImprove = false;  // ... and it has a table
    GamePurchases::PriceItem Price;

    // Counted things are bought by the piece, as often as he likes.
    static ItemDeal Of(const ItemDataSO&, bool isCounted);

    // Spends, records and takes it, all or nothing. False where he may not buy it or lacks the money, which
    // he is told.
    static bool TryBuy(ItemDataSO&, bool isCounted, const std::string& placement,
                       const std::function<void()>& take);
    // The same for a thing that a dialog offers him, which may not be open in the shops yet.
    static bool TryBuyOffered(ItemDataSO&, bool isCounted, const std::string& placement,
                              const std::function<void()>& take);
    // The same for what he has paid for with videos.
    static void Give(ItemDataSO&, bool isCounted, const std::function<void()>& take);
};
