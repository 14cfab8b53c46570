// A pane of many small blocks: a hit breaks one and runs through its neighbours, ring after ring.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/weapons/damage/IDamageable.h"

class GlassCascadeBlock;

class GlassCascadeController : public Component {
    COMPONENT(GlassCascadeController, Component)
public:
    Ref<MeshRenderer> wholeGlassRenderer;  // shown until the first hit; null: the one on this object
    float cascadeStepDelay = 0.1f;         // seconds from ring to ring
    bool debugLog = false;

    void OnBlockDirectHit(GlassCascadeBlock&);
    void StartCascadeFrom(Ref<GlassCascadeBlock>);
    void StopCascade();

    void OnCreated() override;
    void OnStarted() override;

private:
    using Blocks = std::vector<Ref<GlassCascadeBlock>>;

    void ShowBlocks(bool shown);
    void ShatterVisual();
    void QueueNeighbours(const GlassCascadeBlock&);
    Routine Cascade();

    bool shattered = false;
    Blocks _queue, _processed;
    RoutineHandle _cascade;
};

class GlassCascadeBlock : public Component, public IDamageable {
    COMPONENT(GlassCascadeBlock, Component)
public:
    Ref<GlassCascadeController> controller;  // null: the nearest one above
    bool isAnchor = false;                   // may hold when its neighbours break
    float anchorSurvivalChance = 0.7f;
    bool usePhysicsDebris = true;  // it falls as a body; else it vanishes
    float debrisImpulse = 3, debrisTorque = 3, debrisMass = 1;
    float debrisLifetime = 4;  // seconds
    std::vector<Ref<GlassCascadeBlock>> neighbors;

    bool IsIntact() const { return _isIntact; }
    const std::vector<Ref<GlassCascadeBlock>>& Neighbors() const { return neighbors; }
    void CollapseFromDirectHit();
    bool TryCollapseFromCascade();  // whether it broke

    DamageResult OnDamage(DamageData) override;

    void OnCreated() override;

private:
    void CollapseToDebrisOrVanish();

    bool _isIntact = true;
};
