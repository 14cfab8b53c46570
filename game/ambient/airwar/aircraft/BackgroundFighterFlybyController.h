// Sends fighters past the player: a single one, or one chased by another that fires. They come in from the
// side, curve through a point ahead of the player and leave.
#pragma once
#include "game/ambient/airwar/Directions.h"
#include "game/ambient/airwar/StillViewGate.h"
#include "game/ambient/airwar/aircraft/BackgroundAircraftCoordinator.h"
#include "game/ambient/airwar/aircraft/BackgroundFighterGunfireController.h"

class BackgroundFighterFlybyController : public Component {
    COMPONENT(BackgroundFighterFlybyController, Component)
public:
    Ref<BackgroundAircraftCoordinator> aircraftCoordinator;
    float scenarioTwoChance = 0.45f;  // of a leader with a chaser

    // ---- When they come
    bool autoLaunchWhenViewStable = true;
    float stillLookRequiredTime = 1.2f;   // seconds
    float stillLookMaxAngularSpeed = 10;  // degrees per second
    float launchCooldown = 9;             // seconds

    // ---- Where they come from; metres, seen from the player
    float sideOffsetMin = 320, sideOffsetMax = 320;
    float forwardOffsetMin = 680, forwardOffsetMax = 900;
    float spawnHeightMin = 140, spawnHeightMax = 220;

    // ---- Where they pass the player
    float passPointForwardOffsetMin = 120, passPointForwardOffsetMax = 220;
    float passPointSideOffset = 0, passPointHeightOffset = 80;
    float passPointReachDistance = 40;  // within this distance they have passed it
    float postPassDistance = 1100;      // from the pass point to where they vanish

    // ---- The chaser
    float chaserSpawnBackDistance = 90, chaserSpawnHeightOffset = 14;
    float chaserAimForwardOffset = 30, chaserAimSideOffset = 8, chaserAimHeightOffset = 8;  // from the leader
    float chaserSpeedBonus = 22;
    float chaserFireStartDelay = 0.35f;  // seconds

    // ---- How they fly
    float flightSpeed = 150, speedRamp = 35;  // metres per second; gained in each second
    float turnSpeedDeg = 72;                  // degrees per second
    float noiseYawDeg = 2.5f, noisePitchDeg = 1.8f, noiseFrequency = 0.85f;  // they never fly quite straight
    float bankAngleMax = 22, bankResponseSpeed = 70;
    float rollWobbleAngle = 5, rollWobbleFrequency = 1.4f;
    float maxLifeTime = 18;  // seconds

    // Each returns false if no fighter came.
    bool SpawnRandomScenario();
    bool SpawnScenario1Single();
    bool SpawnScenario2LeadAndChaser();
    void ClearActiveFighters();
    int ActiveFighterCount() const { return int(activeFighters.size()); }

    void OnFrame() override;

private:
    struct SpawnContext {
        Vec3 spawnPosition, startForward, passPoint, exitPoint;
    };
    struct FighterState {
        Ref<SceneObject> root;
        Vec3 currentForward, exitForward;  // its heading now; its heading at the start
        Vec3 passPoint, exitPoint;
        bool hasPassedPoint = false;
        float speed = 0, bank = 0, noiseSeed = 0, elapsed = 0;
        bool isChaser = false;
        Ref<SceneObject> chaseTarget;
        Ref<BackgroundFighterGunfireController> gunfireController;
    };

    void UpdateStillView();
    std::optional<SpawnContext> TryBuildSpawnContext() const;
    FighterState* SpawnArcFighter(const SpawnContext&, float backOffset, Ref<SceneObject> chaseTarget);
    void SafeReleaseFighterState(FighterState&);

    bool Fly(FighterState&);  // false: it is gone
    void Steer(FighterState&);
    void Advance(FighterState&) const;
    static bool HasLeft(const FighterState&);
    static void SetFiring(FighterState&, bool fires, float startDelay = 0);
    Vec3 ResolveTargetPoint(const FighterState&) const;
    Vec3 Wander(Vec3 direction, float seed) const;
    float Bank(const FighterState&, Vec3 headingBefore) const;

    std::vector<FighterState> activeFighters;
    StillViewGate _gate;
};
