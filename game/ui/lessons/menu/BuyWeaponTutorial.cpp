/*
 * Leads to the target gun through WayTo and then to its equip button, until the main slot holds
 * that gun.
 */
#include "game/ui/lessons/menu/BuyWeaponTutorial.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"

DESCRIBE(BuyWeaponTutorial) {
    FIELDS(TargetWeapon);
}

bool BuyWeaponTutorial::HasLearnt() const {
    return The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main) == TargetWeapon;
}
MenuLesson::Step BuyWeaponTutorial::Next() {
    const EquipmentScreen& equipment = Equipment();
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeapon), equipment.InventorySection->MainSlot);
    // No way means that the gun is selected. The argument of value_or is built in either case, so
    // the section and its button must exist on every call.
    return way.value_or(Step{3, RectOf(equipment.WeaponSection->PurchasedEquipButton)});
}
