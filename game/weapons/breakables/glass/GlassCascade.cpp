#include "game/weapons/breakables/glass/GlassCascade.h"

#include "engine/math/Random.h"
#include "engine/physics/Rigidbody.h"

DESCRIBE(GlassCascadeController) {
    FIELDS(wholeGlassRenderer, cascadeStepDelay, debugLog);
    METHODS(StartCascadeFrom, StopCascade);
}
DESCRIBE(GlassCascadeBlock) {
    FIELDS(controller, isAnchor, anchorSurvivalChance, usePhysicsDebris, debrisImpulse, debrisTorque,
           debrisMass, debrisLifetime, neighbors);
    METHODS(CollapseFromDirectHit);
}

// ---- The pane
void GlassCascadeController::OnCreated() {
    if (!wholeGlassRenderer) wholeGlassRenderer = Obj().GetComponent<MeshRenderer>();
}

void GlassCascadeController::OnStarted() {
    if (!shattered) ShowBlocks(false);
}

void GlassCascadeController::ShowBlocks(bool shown) {
    for (auto& block : Obj().GetComponentsInChildren<GlassCascadeBlock>(Inactive::Include))
        if (auto renderer = block->Obj().GetComponent<MeshRenderer>()) renderer->SetEnabled(shown);
}

void GlassCascadeController::ShatterVisual() {
    if (std::exchange(shattered, true)) return;
    if (wholeGlassRenderer) wholeGlassRenderer->SetEnabled(false);
    ShowBlocks(true);
    if (debugLog) LogInfo(*this, "[GlassCascadeController] ShatterVisual");
}

void GlassCascadeController::OnBlockDirectHit(GlassCascadeBlock& block) {
    if (debugLog) LogInfo(*this, "[GlassCascadeController] Direct hit on '{0}'", block.Obj().Name);
    ShatterVisual();
    block.CollapseFromDirectHit();
    if (_cascade) return;
    _queue.clear();
    _processed.clear();
    QueueNeighbours(block);
    if (!_queue.empty()) StartRoutine(_cascade, Cascade());
}

void GlassCascadeController::StartCascadeFrom(Ref<GlassCascadeBlock> start) {
    if (!start) return;
    ShatterVisual();
    StopCascade();
    _queue = {start};
    StartRoutine(_cascade, Cascade());
}

void GlassCascadeController::StopCascade() {
    StopRoutine(_cascade);
    _queue.clear();
    _processed.clear();
}

static bool Holds(const std::vector<Ref<GlassCascadeBlock>>& all, const Ref<GlassCascadeBlock>& block) {
    return std::find(all.begin(), all.end(), block) != all.end();
}

void GlassCascadeController::QueueNeighbours(const GlassCascadeBlock& block) {
    for (auto& next : block.Neighbors())
        if (next && next->IsIntact() && !Holds(_processed, next) && !Holds(_queue, next))
            _queue.push_back(next);
}

Routine GlassCascadeController::Cascade() {
    if (debugLog) LogInfo(*this, "[GlassCascadeController] CascadeRoutine started");
    while (!_queue.empty()) {
        Blocks wave = std::exchange(_queue, {});
        if (debugLog) LogInfo(*this, "[GlassCascadeController] Wave count = {0}", wave.size());
        for (auto& block : wave) {
            if (!block || Holds(_processed, block)) continue;
            _processed.push_back(block);
            if (block->TryCollapseFromCascade()) QueueNeighbours(*block);
        }
        if (!_queue.empty()) co_await Seconds{cascadeStepDelay};
    }
    if (debugLog) LogInfo(*this, "[GlassCascadeController] CascadeRoutine finished");
}

// ---- A block
void GlassCascadeBlock::OnCreated() {
    if (!controller) controller = Obj().GetComponentInParent<GlassCascadeController>();
}

DamageResult GlassCascadeBlock::OnDamage(DamageData) {
    if (!_isIntact) return DamageResult::Rejected;
    if (controller) controller->OnBlockDirectHit(*this);
    else CollapseFromDirectHit();
    return DamageResult::Applied;
}

void GlassCascadeBlock::CollapseFromDirectHit() {
    if (_isIntact) CollapseToDebrisOrVanish();
}

bool GlassCascadeBlock::TryCollapseFromCascade() {
    if (!_isIntact || (isAnchor && Random::Chance(anchorSurvivalChance))) return false;
    CollapseToDebrisOrVanish();
    return true;
}

void GlassCascadeBlock::CollapseToDebrisOrVanish() {
    _isIntact = false;
    if (!usePhysicsDebris) {
        Obj().SetActive(false);  // at once: the next pellet of the same shot flies on
        return World::Destroy(Obj());
    }
    if (auto renderer = Obj().GetComponent<MeshRenderer>()) renderer->SetEnabled(true);
    auto body = Obj().GetComponent<Rigidbody>();
    if (!body) body = Obj().AddComponent<Rigidbody>();
    body->Mass = debrisMass;
    body->Changed();
    body->SetKinematic(false);
    body->AddForce(Random::Direction() * debrisImpulse, ForceMode::Impulse);
    body->AddTorque(Random::Direction() * debrisTorque, ForceMode::Impulse);
    World::DestroyAfter(debrisLifetime, Obj());
    World::Destroy(*this);
}
