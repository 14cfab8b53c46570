// Scenery that turns into separate parts at the first hit; they can then be shot away one by one.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/core/ICondition.h"
#include "game/weapons/damage/IDamageable.h"

class DestructablePartialObject;

class DestructablePartialPart : public Component, public IDamageable {
    COMPONENT(DestructablePartialPart, Component)
public:
    Ref<DestructablePartialObject> Owner;  // the owner sets this itself

    virtual void Init(DestructablePartialObject& owner);
    virtual void Activate() {}  // called when the whole turns into parts
    virtual void Deactivate() {}

    DamageResult OnDamage(DamageData) override;
};

class DestructablePartialObject : public Component {
    COMPONENT(DestructablePartialObject, Component)
public:
    std::vector<Ref<DestructablePartialPart>> Parts;

    virtual DamageResult OnDamage(DestructablePartialPart&, const DamageData&) = 0;
    void OnCreated() override;

protected:
    virtual void OnPartInit(DestructablePartialPart&) = 0;
};

class DestructablePartialRoot : public DestructablePartialObject {
    COMPONENT(DestructablePartialRoot, DestructablePartialObject)
public:
    Ref<MeshRenderer> NormalView;

    DamageResult OnDamage(DestructablePartialPart&, const DamageData&) override;

protected:
    void OnPartInit(DestructablePartialPart& part) override { part.Init(*this); }

private:
    bool _isDestructed = false;
};

class DestructablePartialDoor : public DestructablePartialRoot {
    COMPONENT(DestructablePartialDoor, DestructablePartialRoot)
};

// A part that breaks away. Until the first hit on its owner it can be hit but is not seen.
class DestructablePartialChild_Impulse : public DestructablePartialPart, public ICondition {
    COMPONENT(DestructablePartialChild_Impulse, DestructablePartialPart)
public:
    Ref<Prefab> DestroyEffectPrefab;
    float Health = 1;
    bool ImpulseAsDamage = true;     // the push of a hit wears it down, not the damage
    float ImpulseDamageBarrier = 0;  // otherwise: hits with a weaker push do no damage

    void Init(DestructablePartialObject& owner) override;
    void Activate() override;
    DamageResult OnDamage(DamageData) override;

    bool IsComplete() const override { return _isComplete; }

private:
    Ref<MeshRenderer> _renderer;
    bool _isComplete = false;
};

class DestructablePartialDoorPart : public DestructablePartialChild_Impulse {
    COMPONENT(DestructablePartialDoorPart, DestructablePartialChild_Impulse)
};
