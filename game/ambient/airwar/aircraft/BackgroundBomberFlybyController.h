// Sends bombers across the player's view, far ahead and high up. One of them may be hit: it burns, dives in a
// spin, and vanishes once it is as low as the player.
#pragma once
#include "game/ambient/airwar/Directions.h"
#include "game/ambient/airwar/StillViewGate.h"
#include "game/ambient/airwar/aircraft/BackgroundAircraftCoordinator.h"
#include "game/ambient/airwar/aircraft/BackgroundBomberFormation.h"
#include "game/ambient/airwar/aircraft/BomberCrashFx.h"

class BackgroundBomberFlybyController : public Component {
    COMPONENT(BackgroundBomberFlybyController, Component)
public:
    using BomberReference = BackgroundBomberFormationHeader::BomberReference;

    Ref<BackgroundAircraftCoordinator> aircraftCoordinator;

    // ---- When they come
    bool autoLaunchWhenViewStable = true;
    float stillLookRequiredTime = 1.5f;  // seconds
    float stillLookMaxAngularSpeed = 8;  // degrees per second
    float launchCooldown = 10;           // seconds

    // ---- Where they fly; metres, seen from the player
    bool randomizeSide = true;
    int fixedSideSign = 1;  // below 0: they come from the left
    float sideOffset = 220, forwardOffset = 650;
    float spawnHeightMin = 180, spawnHeightMax = 220;
    float formationSpeed = 75;  // metres per second
    float formationTravelDistance = 1600;

    // ---- Whether one falls: decided once, after a distance between these limits
    bool autoDropByDistance = true;
    float autoDropDistanceMin = 350, autoDropDistanceMax = 850;
    float autoDropChance = 0.7f;

    // ---- How it falls
    float preDropFxDelay = 0.2f;                          // seconds in which it burns and flies on
    float fallingSpeed = 95, fallSpeedRamp = 12;          // metres per second; gained in each second
    float fallTurnSpeedDeg = 90, fallSpinSpeedDeg = 220;  // degrees per second
    float fallCrashForwardDistance = 220, fallCrashDownDistance = 160;  // metres to the crash point
    float minFallDownwardComponent = 0.08f;

    bool StartFlyby();     // starts one now; false if it can't
    bool DropOneBomber();  // drops any bomber in the air; false if there is none
    const std::vector<BomberReference>& ActiveBombers() const { return activeBombers; }
    bool HasActiveFormation() const { return bool(activeFormationRoot); }

    void OnFrame() override;

private:
    struct FallingBomberState {
        Ref<SceneObject> Bomber;
        Ref<BomberCrashFx> CrashFx;
        float CurrentSpeed = 0;
        float DelayRemaining = 0;         // until it dives
        std::optional<Vec3> CrashTarget;  // set once it dives
        float SpinAngle = 0, SpinSpeed = 0;
    };

    void UpdateStillView();
    void MoveFormation();
    void ScheduleAutoDropDistance();
    void ClearFormation();

    void UpdateFallingBombers();
    bool Fall(FallingBomberState&, float ground);  // false: it is down
    Vec3 ChooseCrashTarget(const SceneObject& bomber, float ground) const;
    void Steer(FallingBomberState&);
    void FinalizeDroppedBomber(FallingBomberState&);
    Vec3 HeadingOf(const SceneObject& bomber) const;

    std::vector<BomberReference> activeBombers;  // still in the formation
    std::vector<FallingBomberState> fallingBombers;
    Ref<SceneObject> activeFormationRoot;
    Vec3 activeFormationMoveDirection;
    float activeFormationTravel = 0;
    std::optional<float> scheduledAutoDropDistance;  // until it is decided
    StillViewGate _gate;
};
