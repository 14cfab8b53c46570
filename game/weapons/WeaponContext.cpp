#include "game/weapons/WeaponContext.h"

namespace {

template <class Capability>
Ref<Capability> PartOf(Weapon& weapon) {
    Capability* part = Cast<Capability>(&weapon);
    return part ? Ref<Capability>(part, weapon) : nullptr;
}

}  // namespace

void WeaponContext::SetWeapon(Ref<::Weapon> weapon, std::shared_ptr<::AmmoEntry> ammo) {
    Reset();
    Weapon = weapon;
    AmmoEntry = std::move(ammo);
    if (!weapon) return;
    Components = weapon->Obj().GetComponent<WeaponComponents>();
    Sokets = PartOf<IWeaponSockets>(*weapon);
    Reloadable = PartOf<IWeaponReloadable>(*weapon);
    ActionsLocker = PartOf<IWeaponActionsLocker>(*weapon);
    Consumable = PartOf<IWeaponConsumable>(*weapon);
    Throw = PartOf<IWeaponThrow>(*weapon);
    FireMode = PartOf<IWeaponFireMode>(*weapon);
    Scope = PartOf<IWeaponScope>(*weapon);
}

bool WeaponContext::CanReload() const {
    return Reloadable && Reloadable->Bullets < Reloadable->BulletMax && (!AmmoEntry || AmmoEntry->HasAmmo());
}
