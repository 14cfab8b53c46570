/*
 * Launches fighters past the player and keeps the list of those in flight. Each frame it first
 * asks whether the player's view has been still long enough for a launch, then flies every listed
 * fighter and drops those that are gone. A launch turns the player's view into one SpawnContext,
 * from which SpawnArcFighter makes the leader and, in the second scenario, the chaser. The
 * aircraft come from the coordinator and go back to it through SafeReleaseFighterState. Only
 * SpawnRandomScenario starts the cooldown, so direct calls to the two scenarios leave it alone.
 */
#include "game/ambient/airwar/aircraft/BackgroundFighterFlybyController.h"

DESCRIBE(BackgroundFighterFlybyController) {
    FIELDS(aircraftCoordinator, scenarioTwoChance, autoLaunchWhenViewStable, stillLookRequiredTime,
           stillLookMaxAngularSpeed, launchCooldown, sideOffsetMin, sideOffsetMax, forwardOffsetMin,
           forwardOffsetMax, spawnHeightMin, spawnHeightMax, passPointForwardOffsetMin,
           passPointForwardOffsetMax, passPointSideOffset, passPointHeightOffset, passPointReachDistance,
           postPassDistance, chaserSpawnBackDistance, chaserSpawnHeightOffset, chaserAimForwardOffset,
           chaserAimSideOffset, chaserAimHeightOffset, chaserSpeedBonus, chaserFireStartDelay, flightSpeed,
           speedRamp, turnSpeedDeg, noiseYawDeg, noisePitchDeg, noiseFrequency, bankAngleMax,
           bankResponseSpeed, rollWobbleAngle, rollWobbleFrequency, maxLifeTime);
    METHODS(SpawnRandomScenario, SpawnScenario1Single, SpawnScenario2LeadAndChaser, ClearActiveFighters);
    FORMERLY(
        (sideOffset, sideOffsetMin), (scenarioOneForwardOffsetMin, forwardOffsetMin),
        (scenarioOneForwardOffsetMax, forwardOffsetMax), (passPointForwardOffset, passPointForwardOffsetMin),
        (chaserFollowBackDistance, chaserAimForwardOffset), (chaserFollowSideOffset, chaserAimSideOffset),
        (chaserFollowHeightOffset, chaserAimHeightOffset));
}

void BackgroundFighterFlybyController::OnFrame() {
    UpdateStillView();
    if (Time::Delta <= 0) return;
    // Going backwards, an erase shifts only fighters that have already flown this frame. A chaser
    // is always added after its leader, so it aims at the place the leader held before this
    // frame's move.
    for (size_t i = activeFighters.size(); i-- > 0;)  // a chaser before the fighter that it follows
        if (!Fly(activeFighters[i])) activeFighters.erase(activeFighters.begin() + long(i));
}

void BackgroundFighterFlybyController::UpdateStillView() {
    if (!autoLaunchWhenViewStable || _gate.IsCoolingDown()) return;
    if (!aircraftCoordinator || !aircraftCoordinator->HasRegularFighterPrefab()) return;
    Ref<SceneObject> player = aircraftCoordinator->PlayerTransform();
    if (player && _gate.IsOpen(player->Forward(), stillLookRequiredTime, stillLookMaxAngularSpeed))
        SpawnRandomScenario();
}

// ---- They come
bool BackgroundFighterFlybyController::SpawnRandomScenario() {
    if (!aircraftCoordinator || !aircraftCoordinator->PlayerTransform()) return false;
    bool isTwo = aircraftCoordinator->HasChaserFighterPrefab() && Random::Chance(scenarioTwoChance);
    // A scenario that brings no fighter returns before the cooldown starts, so a failed launch
    // does not use up the wait.
    if (!(isTwo ? SpawnScenario2LeadAndChaser() : SpawnScenario1Single())) return false;
    _gate.Launched(launchCooldown);
    return true;
}

bool BackgroundFighterFlybyController::SpawnScenario1Single() {
    auto context = TryBuildSpawnContext();
    return context && SpawnArcFighter(*context, 0, {});
}

bool BackgroundFighterFlybyController::SpawnScenario2LeadAndChaser() {
    if (!aircraftCoordinator || !aircraftCoordinator->HasChaserFighterPrefab()) return SpawnScenario1Single();
    auto context = TryBuildSpawnContext();
    FighterState* lead = context ? SpawnArcFighter(*context, 0, {}) : nullptr;
    if (!lead) return false;
    // The leader's root is copied into the argument before the list grows. Growing may move the
    // list, so lead must not be used after this call.
    FighterState* chaser = SpawnArcFighter(*context, chaserSpawnBackDistance, lead->root);
    // The pair comes complete or not at all. The failed call added nothing, so the last entry is
    // still the leader.
    if (!chaser) {
        SafeReleaseFighterState(activeFighters.back());
        activeFighters.pop_back();
        return false;
    }
    chaser->root->SetPosition(chaser->root->Position() + Vec3{0, chaserSpawnHeightOffset, 0});
    chaser->speed = std::max(chaser->speed + chaserSpeedBonus, 0.f);  // it started at the leader's speed
    // This must come before the chaser's first Steer, which enables the guns without a delay. Guns
    // that are already enabled ignore that call, so the delay set here holds.
    SetFiring(*chaser, true, chaserFireStartDelay);
    return true;
}

std::optional<BackgroundFighterFlybyController::SpawnContext>
BackgroundFighterFlybyController::TryBuildSpawnContext() const {
    if (!aircraftCoordinator || !aircraftCoordinator->HasRegularFighterPrefab()) return {};
    Ref<SceneObject> player = aircraftCoordinator->PlayerTransform();
    if (!player) return {};
    HorizontalView view(*player);
    float side = RandomSide(), height = Random::Range(spawnHeightMin, spawnHeightMax);
    float ahead = Random::Range(forwardOffsetMin, forwardOffsetMax);
    float aside = Random::Range(sideOffsetMin, sideOffsetMax);
    float pass = Random::Range(passPointForwardOffsetMin, passPointForwardOffsetMax);
    SpawnContext context;
    context.spawnPosition = view.Point(aside * side, height, ahead);
    // It heads back across the view from the side where it starts: with side 1 it starts along
    // view.Right and flies along -view.Right.
    context.startForward = Normalized(view.Right * -side);
    context.passPoint = view.Point(passPointSideOffset, passPointHeightOffset, pass);
    // The exit lies on the starting heading, beyond the pass point. HasLeft relies on this, as it
    // measures along that same heading.
    context.exitPoint = context.passPoint + context.startForward * std::max(postPassDistance, 100.f);
    return context;
}

// Needs a coordinator, which callers ensure by building a context first. A null chaseTarget means
// a regular fighter. The returned pointer holds only until activeFighters next changes.
BackgroundFighterFlybyController::FighterState* BackgroundFighterFlybyController::SpawnArcFighter(
    const SpawnContext& context, float backOffset, Ref<SceneObject> chaseTarget) {
    Pose place{context.spawnPosition - context.startForward * std::max(backOffset, 0.f),
               LookRotation(context.startForward)};
    Ref<SceneObject> fighter = chaseTarget ? aircraftCoordinator->TryAcquireChaserFighter(Obj(), place)
                                           : aircraftCoordinator->TryAcquireRegularFighter(Obj(), place);
    if (!fighter) return nullptr;
    // It starts at 65% of flightSpeed, 97.5 of 150 by default, and Advance brings it up to full
    // speed. The random seed keeps fighters from swaying in step.
    return &activeFighters.emplace_back(FighterState{
        .root = fighter,
        .currentForward = context.startForward,
        .exitForward = context.startForward,
        .passPoint = context.passPoint,
        .exitPoint = context.exitPoint,
        .speed = std::max(flightSpeed * 0.65f, 0.f),
        .noiseSeed = Random::Range(10.f, 10000.f),
        .isChaser = bool(chaseTarget),
        .chaseTarget = chaseTarget,
        .gunfireController =
            fighter->GetComponentInChildren<BackgroundFighterGunfireController>(Inactive::Include)});
}

// ---- They go
void BackgroundFighterFlybyController::SafeReleaseFighterState(FighterState& fighter) {
    SetFiring(fighter, false);
    if (aircraftCoordinator) aircraftCoordinator->ReleaseFighter(fighter.root);
}

void BackgroundFighterFlybyController::ClearActiveFighters() {
    for (size_t i = activeFighters.size(); i-- > 0;) SafeReleaseFighterState(activeFighters[i]);
    activeFighters.clear();
}

void BackgroundFighterFlybyController::SetFiring(FighterState& fighter, bool fires, float startDelay) {
    if (fighter.gunfireController) fighter.gunfireController->SetFiringEnabled(fires, startDelay);
}
