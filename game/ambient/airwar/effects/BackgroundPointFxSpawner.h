// Shells that strike around a distant place: a whistle, then a blast on whatever is there.
#pragma once
#include "engine/physics/Physics.h"
#include "game/ambient/airwar/aircraft/BackgroundAircraftCoordinator.h"
#include "game/ambient/airwar/effects/PointFxEntry.h"

class BackgroundPointFxSpawner : public Component {
    COMPONENT(BackgroundPointFxSpawner, Component)
public:
    Ref<BackgroundAircraftCoordinator> aircraftCoordinator;  // knows where the player is

    // ---- When
    bool autoPlay = true;
    bool eventActivationMode = false;  // only ActivateOnceFromEvent starts it
    float activationRadius = 120;      // metres to the player
    bool useHorizontalDistance = true;
    bool triggerImmediatelyOnEnter = false, triggerOnlyOnceOnEnter = false;
    float intervalMin = 4, intervalMax = 9;  // seconds
    float effectStartDelay = 0.5f;           // seconds from the whistle to the blast
    Hook<> onMainExplosion;

    // ---- Where
    float placementRadius = 20;
    bool useHorizontalPlacementOffset = true;
    bool useSurfaceRaycast = true;  // puts the blast onto the surface below
    Vec3 raycastLocalDirection{0, -1, 0};
    float raycastStartOffset = 12, raycastDistance = 60;
    std::vector<int> surfaceMask;  // layers; empty: all
    bool hitsTriggers = false;
    bool requireSurfaceHit = true;
    bool alignUpToSurfaceNormal = true;
    float surfaceNormalOffset = 0.02f;

    bool deactivateEffectRootWhenIdle = true;
    std::vector<PointFxEntry> effects;

    void PlayOnceNow() { PlayOnce(); }
    void ActivateOnceFromEvent();
    void StopAllEffectsNow() { StopAllEffects(true); }

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool PlayOnce();
    PointFxEntry* GetReadyEffect();
    Vec3 BuildRandomPlacementCenter() const;
    std::optional<Pose> TryBuildPlacementPose() const;
    Quat BuildSurfaceAlignedRotation(Vec3 normal) const;
    bool IsPlayerInRadius() const;
    void ScheduleNextPlay();
    void StopAllEffects(bool clearParticles);

    double nextPlayTime = 0;
    bool wasPlayerInRadius = false, hasTriggeredOnceOnEnter = false, hasTriggeredEventActivation = false;
};
