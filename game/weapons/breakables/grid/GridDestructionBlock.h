// One block of a structure that falls apart. It loses its small parts one by one before it falls.
#pragma once
#include "game/weapons/breakables/grid/GridDestructionObject.h"
#include "game/weapons/damage/IDamageable.h"

class GridDestructionBlock : public Component, public IDamageable {
    COMPONENT(GridDestructionBlock, Component)
public:
    bool OverrideFromOwner = true;  // the next four come from the owner
    int DestructionTier = 2;        // weaker hits don't count
    DamageFilterTypes DamageFilterType = DamageFilterTypes::Include;
    DamageTypeSet DamageFilter;
    bool DestroyOfFireContact = true;
    bool CanIgnition = false;  // a fire may burn its parts
    bool IsAnchored = false;   // holds up the blocks connected to it
    bool IsIndestructible = false;
    std::vector<Ref<GridDestructionBlock>> Neighbors;
    std::vector<Ref<SceneObject>> Parts;
    Ref<Prefab> DestroyEffectPrefab;
    float DropAsRigidbodyChance = 0.3f;  // of falling as a body instead of vanishing
    float DebrisImpulse = 2;             // metres per second
    Hook<> DestroyedEvent;
    Event<GridBlockDestroyReason> Destroyed;

    bool IsDestroyed() const { return _isDestroyed; }
    void Init(GridDestructionObject& owner);
    void OnBurnDamage();  // burns the next part, or the block itself if no part is left
    void DestroyBlock(GridBlockDestroyReason, bool withEffect);
    void CollapseTo(SceneObject& group);  // the block falls together with the group

    DamageResult OnDamage(DamageData) override;

protected:
    virtual bool DestroyNextPart();  // false: no part was left
    virtual void OnDestroyCompletely(bool withEffect);

private:
    void ShowBreak(Vec3 place);
    void BecomeDebris();

    Ref<GridDestructionObject> _owner;
    bool _isDestroyed = false;
};
