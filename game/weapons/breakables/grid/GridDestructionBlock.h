// One block of a structure that falls apart. It loses its small parts one by one before it falls.
#pragma once
#include "game/weapons/breakables/grid/GridDestructionObject.h"
#include "game/weapons/damage/IDamageable.h"

class GridDestructionBlock : public Component, public IDamageable {
    COMPONENT(GridDestructionBlock, Component)
public:
    bool OverrideFromOwner = true;  // the next three and DestroyOfFireContact come from the whole
    int DestructionTier = 2;        // weaker hits don't count
    DamageFilterTypes DamageFilterType = DamageFilterTypes::Include;
    DamageTypeSet DamageFilter;
    bool DestroyOfFireContact = true;
    bool CanIgnition = false;  // a fire may burn its parts
    bool IsAnchored = false;   // holds up what is connected with it
    bool IsIndestructible = false;
    std::vector<Ref<GridDestructionBlock>> Neighbors;
    std::vector<Ref<SceneObject>> Parts;
    Ref<Prefab> DestroyEffectPrefab;
    float DropAsRigidbodyChance = 0.3f;  // that it falls as a body instead of vanishing
    float DebrisImpulse = 2;             // metres per second
    Hook<> DestroyedEvent;
    Event<GridBlockDestroyReason> Destroyed;

    bool IsDestroyed() const { return _isDestroyed; }
    void Init(GridDestructionObject& owner);
    void OnBurnDamage();  // the next part burns; without one the block goes
    void DestroyBlock(GridBlockDestroyReason, bool withEffect);
    void CollapseTo(SceneObject& group);  // it falls with the others

    DamageResult OnDamage(DamageData) override;

protected:
    virtual bool DestroyNextPart();  // false when there was none
    virtual void OnDestroyCompletely(bool withEffect);

private:
    void BecomeDebris();

    Ref<GridDestructionObject> _owner;
    bool _isDestroyed = false;
};
