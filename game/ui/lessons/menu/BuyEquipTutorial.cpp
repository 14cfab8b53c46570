/*
 * Decides when the vest lesson is over and which button comes next; the walk itself is
 * MenuLesson's.
 */
#include "game/ui/lessons/menu/BuyEquipTutorial.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"

DESCRIBE(BuyEquipTutorial) {
    FIELDS(Vest);
    NEEDS(Vest);
}

bool BuyEquipTutorial::HasLearnt() const {
    if (!The<PlayerEquipment>->GetOutfit(OutfitTypes::BodyArmor).empty()) return true;
    // Entering this shop marks the lesson as learnt, so while he is there that mark is ignored and
    // the hand goes on to the button. Once he leaves, the mark counts and he is led back.
    bool isInWardrobe = Equipment().EquipSection->IsLive();
    return !isInWardrobe && (Tutorial->IsLearnt() || !CanPay(Vest->ShopData.Price));
}
MenuLesson::Step BuyEquipTutorial::Next() {
    const EquipmentScreen& equipment = Equipment();
    const OutfitShop& shop = *equipment.EquipSection;
    if (shop.IsLive() && !Tutorial->IsLearnt()) Tutorial->SetAsComplete();
    if (auto way = WayTo(Vest, equipment.InventorySection->OutfitSlotBody)) return *way;
    bool isOwned = The<ItemAvailabilityService>->IsPurchased(*Vest);
    return {3, RectOf(isOwned ? shop.PurchasedEquipButton : shop.BuyMoneyButton)};
}
