// The weapon that a soldier holds, with all its capabilities.
#pragma once
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"
#include "game/weapons/WeaponComponents.h"
#include "game/weapons/ammo/AmmoEntry.h"

class WeaponContext {
public:
    Ref<::Weapon> Weapon;
    std::shared_ptr<::AmmoEntry> AmmoEntry;  // its reserve; null: shots cost nothing
    Ref<WeaponComponents> Components;
    // Each of these is the weapon itself if it has that capability, otherwise null.
    Ref<IWeaponSockets> Sokets;
    Ref<IWeaponReloadable> Reloadable;
    Ref<IWeaponActionsLocker> ActionsLocker;
    Ref<IWeaponConsumable> Consumable;
    Ref<IWeaponThrow> Throw;
    Ref<IWeaponFireMode> FireMode;
    Ref<IWeaponScope> Scope;

    void SetWeapon(Ref<::Weapon>, std::shared_ptr<::AmmoEntry>);
    void Reset() { *this = {}; }

    bool Exists() const { return bool(Weapon); }
    bool IsStandWeapon() const { return Weapon && Weapon->WeaponOnStand; }
    bool IsWeaponAction() const { return Weapon && Weapon->ActionActive(); }
    bool IsActionPrepared() const { return Weapon && Weapon->IsActionPrepared(); }

    bool IsNeedReload() const { return Reloadable && Reloadable->Bullets <= 0; }
    bool CanReload() const;

    bool IsActionsControlWithWeapon() const { return bool(ActionsLocker); }
    bool LookOutControl() const { return ActionsLocker && ActionsLocker->LookOutControl; }
    bool LookOutControlState() const { return ActionsLocker && ActionsLocker->LookOutControlState; }
    bool SwapLock() const { return ActionsLocker && ActionsLocker->SwapLock(); }
    bool IsActionRunning() const { return ActionsLocker && ActionsLocker->IsActionRunning(); }

    bool IsThrowType() const { return bool(Throw); }
    bool IsThrowingAction() const { return Throw && Throw->ThrowingAction(); }
    bool IsScopeType() const { return bool(Scope); }
};
