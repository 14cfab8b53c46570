// Scenery with health that changes its look once it breaks.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DestructableObject : public Component, public IDamageable {
    COMPONENT(DestructableObject, Component)
public:
    float Health = 100;
    Ref<SceneObject> NormalView, DestroyView;
    Hook<> DestroyEvent;

    bool IsDestroyed() const { return _isDestroyed; }
    void SetSelfToNormalView() { NormalView = &Obj(); }

    DamageResult OnDamage(DamageData) override;

protected:
    virtual void OnDestructed(const DamageData&);

private:
    bool _isDestroyed = false;
};

// Worn down by the push of hits, not by their damage; bursts into particles.
class DestructableImpulseObjectParticle : public DestructableObject {
    COMPONENT(DestructableImpulseObjectParticle, DestructableObject)
public:
    Ref<Prefab> DestructParticle;
    bool IsNormalView = false;  // this object itself is the NormalView

    DamageResult OnDamage(DamageData) override;
    void OnStarted() override;
};

// Stands in for many details, which it reveals at the first hit. It passes hits on to what lies behind it.
class DestructableObjectOptimizer : public Component, public IDamageable {
    COMPONENT(DestructableObjectOptimizer, Component)
public:
    Hook<> OnFirstHit;

    DamageResult OnDamage(DamageData) override;
    void OnCreated() override;

private:
    bool Reveal();  // false: they were already revealed

    std::vector<Ref<SceneObject>> childs;
    bool _isRevealed = false;
};
