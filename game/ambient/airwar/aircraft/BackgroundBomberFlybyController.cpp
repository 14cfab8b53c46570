/*
 * Launches a formation when the player's view is still, flies it in a straight line and hands it
 * back to the pool at the end of its way. Only one formation is up at a time, and
 * activeFormationRoot tells whether there is one. On the way, one bomber may be moved from
 * activeBombers to fallingBombers, which are updated apart from the formation.
 */
#include "game/ambient/airwar/aircraft/BackgroundBomberFlybyController.h"

DESCRIBE(BackgroundBomberFlybyController) {
    FIELDS(aircraftCoordinator, autoLaunchWhenViewStable, stillLookRequiredTime, stillLookMaxAngularSpeed,
           launchCooldown, randomizeSide, fixedSideSign, sideOffset, forwardOffset, spawnHeightMin,
           spawnHeightMax, formationSpeed, formationTravelDistance, autoDropByDistance, autoDropDistanceMin,
           autoDropDistanceMax, autoDropChance, preDropFxDelay, fallingSpeed, fallSpeedRamp, fallTurnSpeedDeg,
           fallSpinSpeedDeg, fallCrashForwardDistance, fallCrashDownDistance, minFallDownwardComponent);
    METHODS(StartFlyby, DropOneBomber);
    FORMERLY((spawnHeight, spawnHeightMin));
}

void BackgroundBomberFlybyController::OnFrame() {
    UpdateStillView();
    // Runs before the falling bombers are updated, so a bomber dropped here begins to fall in the
    // same frame.
    MoveFormation();
    UpdateFallingBombers();
}

// ---- They come
void BackgroundBomberFlybyController::UpdateStillView() {
    // The cooldown counts from the launch, not from the end of the flight. By default a flight
    // takes 1600 / 75, about 21 seconds, so the 10 seconds are over before the formation is gone.
    if (!autoLaunchWhenViewStable || activeFormationRoot || _gate.IsCoolingDown()) return;
    if (!aircraftCoordinator || !aircraftCoordinator->HasBomberFormationPrefab()) return;
    Ref<SceneObject> player = aircraftCoordinator->PlayerTransform();
    if (player && _gate.IsOpen(player->Forward(), stillLookRequiredTime, stillLookMaxAngularSpeed))
        StartFlyby();
}

bool BackgroundBomberFlybyController::StartFlyby() {
    if (activeFormationRoot || !aircraftCoordinator) return false;
    Ref<SceneObject> player = aircraftCoordinator->PlayerTransform();
    if (!player) return false;

    HorizontalView view(*player);
    float side = randomizeSide ? RandomSide() : fixedSideSign < 0 ? -1.f : 1.f;
    // They fly toward the other side: with side 1 they start on the player's right and head left.
    Vec3 way = Normalized(view.Right * -side);
    float height = Random::Range(spawnHeightMin, spawnHeightMax);
    Ref<SceneObject> formation = aircraftCoordinator->TryAcquireBomberFormation(
        Obj(), {view.Point(sideOffset * side, height, forwardOffset), LookRotation(way)});
    if (!formation) return false;
    // Must be added before any bomber leaves the formation, because it records their places when
    // it is created. The pool listed the components to reset earlier, so it has to search again.
    if (!formation->GetComponent<BackgroundBomberFormationPoolReset>()) {
        formation->AddComponent<BackgroundBomberFormationPoolReset>();
        aircraftCoordinator->RefreshResetCache(formation);
    }

    activeFormationRoot = formation;
    activeFormationMoveDirection = way;
    activeFormationTravel = 0;
    activeBombers = BackgroundBomberFormationHeader::NamedBombers(*formation);
    if (activeBombers.empty())
        for (SceneObject* child : formation->Children()) activeBombers.push_back({.bomber = child});
    ScheduleAutoDropDistance();
    _gate.Launched(launchCooldown);
    return true;
}

// Picks the distance at which a drop is decided. Both limits are held within the flight: if that
// were only 500 metres, the default 350 to 850 would become 350 to 500.
void BackgroundBomberFlybyController::ScheduleAutoDropDistance() {
    scheduledAutoDropDistance.reset();
    if (!autoDropByDistance || activeBombers.empty()) return;
    float whole = std::max(formationTravelDistance, 0.f);
    scheduledAutoDropDistance = Random::Range(std::clamp(autoDropDistanceMin, 0.f, whole),
                                              std::clamp(autoDropDistanceMax, 0.f, whole));
}

// ---- They fly
void BackgroundBomberFlybyController::MoveFormation() {
    if (!activeFormationRoot) return;
    if (formationSpeed > 0) {
        float way = formationSpeed * Time::Delta;
        activeFormationRoot->SetPosition(activeFormationRoot->Position() +
                                         activeFormationMoveDirection * way);
        activeFormationTravel += way;
    }
    if (scheduledAutoDropDistance && activeFormationTravel >= *scheduledAutoDropDistance) {
        // Cleared before the draw, so a flight gets one chance only. At 0.7, about three flights
        // in ten lose no bomber this way.
        scheduledAutoDropDistance.reset();
        if (Random::Chance(autoDropChance)) DropOneBomber();
    }
    if (activeFormationTravel >= std::max(formationTravelDistance, 1.f)) ClearFormation();
}

void BackgroundBomberFlybyController::ClearFormation() {
    // The release also runs the formation's reset, which takes back bombers that are still falling
    // on their own. That is why their states can simply be cleared below.
    aircraftCoordinator->ReleaseBomber(std::exchange(activeFormationRoot, {}));
    activeFormationTravel = 0;
    activeFormationMoveDirection = {};
    scheduledAutoDropDistance.reset();
    activeBombers.clear();
    fallingBombers.clear();
}
