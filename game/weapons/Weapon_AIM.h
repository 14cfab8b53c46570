// An item that its action uses up, like an aid kit. What a use does is bound to its ShootEvent. The holder
// never takes it in hand.
#pragma once
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class Weapon_AIM : public Weapon, public IWeaponActionsLocker, public IWeaponSockets {
    COMPONENT(Weapon_AIM, Weapon)
public:
    Ref<SceneObject> Visual;
    int Count = 3;  // uses left

    bool SwapLock() const override { return _swapLock; }
    bool IsActionRunning() const override { return false; }

protected:
    void OnActionStart() override;
    void OnActionEnd(bool canceled) override;

private:
    Routine Use();

    bool _swapLock = false;
    RoutineHandle _use;
};
