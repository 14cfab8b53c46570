/*
 * Alternates bursts and pauses of random length while firing is enabled. SetFiringEnabled starts
 * or ends the cycle, and OnFrame counts a single timer down through the delay, the bursts and the
 * pauses. Particles and sound start and stop together, and either may be null.
 */
#include "game/ambient/airwar/aircraft/BackgroundFighterGunfireController.h"

#include "engine/math/Random.h"

DESCRIBE(BackgroundFighterGunfireController) {
    FIELDS(muzzleParticle, gunAudioSource, burstDurationMin, burstDurationMax, pauseDurationMin,
           pauseDurationMax);
    METHODS(SetFiringEnabled);
}

void BackgroundFighterGunfireController::SetFiringEnabled(bool enabled, float startDelay) {
    // Enabling again changes nothing, so the flight code can ask for fire in every frame without
    // restarting the delay or cutting off a burst.
    if (enabled && firingEnabled) return;
    firingEnabled = enabled;
    stateTimer = enabled ? std::max(startDelay, 0.f) : 0;
    StopBurst();
}

void BackgroundFighterGunfireController::OnFrame() {
    if (!firingEnabled) return;
    stateTimer -= Time::Delta;
    if (stateTimer > 0) return;
    if (burstActive) {
        StopBurst();
        stateTimer = Random::Range(pauseDurationMin, pauseDurationMax);
    } else {
        StartBurst();
        stateTimer = Random::Range(burstDurationMin, burstDurationMax);
    }
}

void BackgroundFighterGunfireController::StartBurst() {
    burstActive = true;
    if (muzzleParticle) {
        muzzleParticle->Obj().SetActive(true);
        if (!muzzleParticle->IsPlaying()) muzzleParticle->Play();
    }
    if (gunAudioSource) {
        gunAudioSource->Obj().SetActive(true);
        if (!gunAudioSource->IsPlaying()) gunAudioSource->Play();
    }
}

void BackgroundFighterGunfireController::StopBurst() {
    burstActive = false;
    if (muzzleParticle) muzzleParticle->Stop();
    if (gunAudioSource) gunAudioSource->Stop();
}
