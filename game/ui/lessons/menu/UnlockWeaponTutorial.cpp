#include "game/ui/lessons/menu/UnlockWeaponTutorial.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"

DESCRIBE(UnlockWeaponTutorial) {
    FIELDS(TargetWeaponKey, EndEvent);
}

bool UnlockWeaponTutorial::HasLearnt() const {
    const WeaponShop& shop = *Equipment().WeaponSection;
    return shop.IsLive() && shop.SelectedItem() && shop.SelectedItem()->Key == TargetWeaponKey;
}
MenuLesson::Step UnlockWeaponTutorial::Next() {
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeaponKey), Equipment().InventorySection->MainSlot);
    return way.value_or(Step{});
}
std::optional<MenuLesson::Step> UnlockWeaponTutorial::WayBack() {
    Ref<ItemDataSO> gun = ItemsRepository::GetFromKey(TargetWeaponKey);
    bool mayBuy = !The<ItemAvailabilityService>->IsPurchased(*gun) && CanPay(gun->ShopData.Price);
    return HasLearnt() && mayBuy ? Step{} : MenuLesson::WayBack();
}
