/*
 * Leads to the target gun, and counts as learnt as soon as it is selected in the shop. WayBack
 * then holds the player there for a while if he can buy it.
 */
#include "game/ui/lessons/menu/UnlockWeaponTutorial.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"

static constexpr double kThought = 6;  // seconds to decide whether to buy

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
    // He has moved on from the gun, or WayTo asks for the way out of another shop.
    if (!HasLearnt()) return MenuLesson::WayBack();
    Ref<ItemDataSO> gun = ItemsRepository::GetFromKey(TargetWeaponKey);
    bool mayBuy = !The<ItemAvailabilityService>->IsPurchased(*gun) && CanPay(gun->ShopData.Price);
    // The time starts with the first call at the gun: at 100 it runs until 106. Buying the gun
    // ends the wait early, as mayBuy turns false.
    if (_thinksUntil == 0) _thinksUntil = Time::Real + kThought;
    return mayBuy && Time::Real < _thinksUntil ? Step{} : MenuLesson::WayBack();
}
