#include "game/dev/workshop/shop/GetItemTester.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/items/GetDialogs.h"

using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(GetItemTester) {
    FIELDS(WeaponDialog, OutfitDialog);
    NEEDS(WeaponDialog, OutfitDialog);
    METHODS(OfferWeapon, OfferOutfit);
}

template <class T>
static Ref<T> Next(size_t& place) {
    auto all = ItemsRepository::GetAllFromType<T>();
    std::erase_if(all, [](const Ref<T>& item) { return The<ItemAvailabilityService>->IsPurchased(*item); });
    return all.empty() ? nullptr : all[place++ % all.size()];
}

void GetItemTester::OfferWeapon() {
    auto weapon = Next<WeaponDataSO>(_weapon);
    auto popup = weapon ? DialogPopupBuilder::TryBuild(WeaponDialog) : nullptr;
    if (!popup) return;
    popup->Obj().GetComponent<GetWeaponDialog>()->SetData(weapon, weapon->AllowedSlot);
    popup->Show();
}
void GetItemTester::OfferOutfit() {
    auto outfit = Next<OutfitDataSO>(_outfit);
    auto popup = outfit ? DialogPopupBuilder::TryBuild(OutfitDialog) : nullptr;
    if (!popup) return;
    popup->Obj().GetComponent<GetOutfitDialog>()->SetData(outfit, outfit->OutfitType);
    popup->Show();
}
