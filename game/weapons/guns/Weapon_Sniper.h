// The scoped rifle used at scope points: each press fires one exact shot, but only while the scope is in use.
#pragma once
#include "game/weapons/guns/Firearm.h"
#include "game/weapons/guns/WeaponScopeView.h"

class Weapon_Sniper : public Firearm, public IWeaponActionsLocker, public IWeaponScope {
    COMPONENT(Weapon_Sniper, Firearm)
public:
    int Damage = 15;
    Hook<> ScopeModeEnterEvent, ScopeModeExitEvent;

    bool SwapLock() const override { return false; }
    bool IsActionRunning() const override { return false; }

    bool IsScoped() const override { return _isScoped; }
    Ref<SceneObject> GetScopePoint() const override { return _scopePoint; }
    void EnterScopeView() override;
    void ExitScopeView() override;
    void EnterScopeMode() override;
    void ExitScopeMode() override;
    void ShowScopeMask() override;
    void HideScopeMask() override;

    void OnCreated() override;

protected:
    void OnActionStart() override;

private:
    void HitAlong(Vec3 way);

    Ref<SceneObject> _scopePoint;  // where the player looks through the scope
    Ref<WeaponScopeView> _scopeView;
    bool _isScoped = false;
};
