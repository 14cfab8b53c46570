// A grenade in a soldier's hand, for throws from point to point.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/physics/Layers.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class Weapon_PTPGrenade : public Weapon, public IWeaponActionsLocker, public IWeaponSockets {
    COMPONENT(Weapon_PTPGrenade, Weapon)
public:
    Weapon_PTPGrenade() {
        EquipType = EquipTypes::Throwing;
        LookOutControl = true;
    }

    Ref<SceneObject> EjectPoint;  // where it leaves the hand
    Ref<Prefab> EjectedPrefab;    // with a PTPGrenade
    Ref<SceneObject> Visual;      // the grenade in the hand
    int Count = 1;
    bool AutoThrow = false;                             // as soon as it is gripped
    bool DestroyAfterUnGrip = false;                    // the weapon is destroyed when it is put away
    uint32_t IgnoredLayers = LayerBit(kIgnoredByRays);  // what it can't land on

    Vec3 TargetPoint;
    void SetCustomTarget(Ref<SceneObject> target) { _customTarget = target; }  // replaces TargetPoint
    void SetOwnerTransform(Ref<SceneObject> owner) { _ownerTransform = owner; }
    bool Throwed() const { return _throwed; }  // it has left the hand
    bool ThrowingAction() const { return _throwingAction; }

    // The hand opens: at the "throw" event of the holder's animation, or soon after the shot if he has none.
    void ReleaseThrow();
    // The holder died with the grenade in his hand: it blows up there.
    virtual void ExplodeInHand();

    void OnStarted() override;

    bool SwapLock() const override { return _swapLock; }
    bool IsActionRunning() const override { return _throwingAction; }

protected:
    void OnActionStart() override;
    void OnActionEnd(bool canceled) override;
    void OnGrip() override;
    void OnUnGrip() override;

private:
    void ShowVisual();
    Vec3 FindLanding() const;
    Routine ThrowIt();
    Routine Vanish();
    Routine TellUsedUp();

    bool _throwed = false, _throwingAction = false, _swapLock = false;
    bool _waitThrow = false;           // the animation has begun, the hand is still closed
    float _damage = -1, _radius = -1;  // below 0: the grenade's own
    Ref<SceneObject> _gripParent, _ownerTransform, _customTarget;
    Ref<Animator> _holder;
    RoutineHandle _throwing;
};
