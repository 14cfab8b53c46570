// The guns of a fighter: a burst, a pause, a burst.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/ambient/airwar/PrefabPool.h"

class BackgroundFighterGunfireController : public Component, public IBackgroundPoolResettable {
    COMPONENT(BackgroundFighterGunfireController, Component)
public:
    Ref<ParticleSystem> muzzleParticle;
    Ref<AudioSource> gunAudioSource;
    float burstDurationMin = 0.25f, burstDurationMax = 0.7f;  // seconds
    float pauseDurationMin = 0.35f, pauseDurationMax = 1.1f;

    void SetFiringEnabled(bool enabled, float startDelay);
    void ResetForPoolRelease() override { SetFiringEnabled(false, 0); }

    void OnFrame() override;
    void OnDisabled() override { StopBurst(); }

private:
    void StartBurst();
    void StopBurst();

    bool firingEnabled = false, burstActive = false;
    float stateTimer = 0;  // seconds left of the burst, the pause or the delay
};
