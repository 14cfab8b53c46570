// A lock that flies off with the push of the hit that breaks it.
#pragma once
#include "engine/physics/Rigidbody.h"
#include "game/weapons/breakables/Destructible.h"

class DestructableLock : public Component {
    COMPONENT(DestructableLock, Component)
public:
    Ref<Rigidbody> LockRig;
    float BreakForce = 0;  // newton seconds
    Hook<> OnBreak;

    void OnCreated() override;

private:
    void Break(DamageData);

    Ref<Destructible> _destructible;
};
