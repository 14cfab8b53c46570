// Guns on a ring around the level that fire into the sky, one after the other.
#pragma once
#include "engine/content/Content.h"
#include "engine/render/camera/Camera.h"
#include "engine/render/effects/ParticleSystem.h"

class BackgroundAAParticleController : public Component {
    COMPONENT(BackgroundAAParticleController, Component)
public:
    // ---- The ring
    Ref<Prefab> aaCanonPrefab;  // a particle system that may have child systems
    int canonCount = 8;
    float spawnRadius = 600;       // metres
    float startAngleDegrees = 0;   // of the first gun
    bool alignYawToCenter = true;  // they fire straight up, and lean along the ring
    bool rebuildOnStart = true;
    bool autoFire = true;

    // ---- Each shot
    bool randomCanonOrder = true;
    bool fireOnlyVisibleCannons = true;
    float fireIntervalMin = 0.25f, fireIntervalMax = 1.25f;  // seconds
    float xAimJitter = 30;                                   // degrees to either side
    Ref<Camera> visibilityCamera;                            // null: the main camera
    float viewportPadding = 0.05f;  // a margin around the picture that still counts as visible
    bool randomizeMainDuration = true;
    float mainDurationMin = 0.5f, mainDurationMax = 3;  // seconds
    bool randomizeMainStartLifetimeMultiplier = true;
    float mainStartLifetimeMultiplierMin = 0.85f, mainStartLifetimeMultiplierMax = 1.25f;

    void RebuildCannons();
    void ClearSpawnedCannons();
    void FireOnce();
    void StartFiring();
    void StopFiring() { StopRoutine(fireLoopRoutine); }

    void OnStarted() override;
    void OnDisabled() override { StopFiring(); }

private:
    struct Canon {
        Ref<ParticleSystem> MainParticles;
        Quat BaseRotation;
        Vec2 BaseStartLifetime;
    };

    Routine FireLoop();
    Canon* ChooseReady();
    void Fire(Canon&);
    bool IsVisible(const Canon&) const;
    Quat BuildCenterFacingRotation(Vec3 position) const;

    std::vector<Canon> _canons;
    int sequentialIndex = -1;  // the last gun that fired, when they fire in order
    RoutineHandle fireLoopRoutine;
};
