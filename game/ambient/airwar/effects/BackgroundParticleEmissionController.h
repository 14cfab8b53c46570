// Plays an effect and its sound in bursts, each in a different direction. For a while it can aim at the
// ground near the player, where the impacts are heard.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/ambient/airwar/aircraft/BackgroundAircraftCoordinator.h"

class BackgroundParticleEmissionController : public Component, public IBackgroundPoolResettable {
    COMPONENT(BackgroundParticleEmissionController, Component)
public:
    Ref<ParticleSystem> targetParticleSystem;                // null: the one on this object
    Ref<AudioSource> audioSource;                            // null: the one on this object
    Ref<BackgroundAircraftCoordinator> aircraftCoordinator;  // null: the nearest one above

    // ---- When
    bool autoPlay = true;
    bool playImmediatelyOnEnable = false;
    float intervalMin = 2, intervalMax = 6;        // seconds between two bursts
    float durationMin = 0.6f, durationMax = 1.5f;  // seconds

    // ---- How
    bool clearParticlesOnStart = true, clearParticlesOnStop = false;
    bool includeChildParticleSystems = true;
    bool enableEmissionOnStart = true;
    bool ignoreParticleStartDelayOnStart = true;
    float audioVolume = 1;

    // ---- Impacts near the player
    bool playParticleCollisionDeathAudio = false;
    Ref<AudioSource> particleCollisionDeathAudioSource;  // moves to the point of impact
    std::vector<Ref<AudioClip>> particleCollisionDeathClips;
    float particleCollisionDeathVolume = 1;
    Vec2 particleCollisionDeathPitchRange{0.95f, 1.05f};
    int maxParticleCollisionDeathSoundsPerFrame = 8;
    float playerTargetingRefreshInterval = 0.25f;  // seconds
    Vec3 particleCollisionDeathAudioOffset;

    // ---- Where to
    bool randomizeDirectionYaw = true;
    float defaultDirectionConeAngle = 30;  // degrees from side to side
    bool resetDirectionOnStop = false;
    float playerForwardTargetDistance = 8, playerTargetHeightOffset = 0.5f;  // metres from the player
    float playerTargetingDirectionConeAngle = 10;

    void PlayAction();  // one burst
    void PlayAction(float duration);
    void StopAction(bool clearParticles) { StopAction(clearParticles, true); }
    void StopActionNow() { StopAction(false); }
    void PlayAheadOfPlayer(float duration);  // aims the bursts at the ground near the player
    void NotifyParticleCollisionDeaths(int collisionCount);
    void ResetForPoolRelease() override;

    void OnCreated() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override { ResetForPoolRelease(); }

private:
    void RefreshParticleSystemCache();
    void StopAction(bool clearParticles, bool scheduleNext);
    void ScheduleNext();
    void EndPlayerTargeting();
    bool AimAheadOfPlayer();
    float RandomYaw(float cone) const;

    Quat baseRotation;  // relative to the parent, which may fly
    double nextPlayTime = 0, stopTime = 0, playerTargetingEndTime = 0, nextPlayerTargetingRefreshTime = 0;
    bool actionPlaying = false, playerTargetingActive = false;
    std::vector<Ref<ParticleSystem>> particleSystems;
    uint64_t particleCollisionDeathSoundFrame = ~0ull;
    int particleCollisionDeathSoundsThisFrame = 0;
};
