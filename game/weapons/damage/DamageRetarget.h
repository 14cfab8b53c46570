// Sends hits on to another object.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DamageRetarget : public Component, public IDamageable {
    COMPONENT(DamageRetarget, Component)
public:
    Ref<SceneObject> Target;
    bool IsActive = true;
    Hook<DamageData> RetargetEvent;  // after the target has taken the hit

    void SetTarget(Ref<SceneObject>);

    Ref<SceneObject> GetDamagedObject() override { return Target; }
    DamageResult OnDamage(DamageData) override;

private:
    Ref<IDamageable> _damageable;  // found on the target
    bool _isPassing = false;
};
