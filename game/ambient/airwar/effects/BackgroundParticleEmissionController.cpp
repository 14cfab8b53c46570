/*
 * Times bursts of a group of particle systems with a looping sound, and steers them by turning the
 * object itself. OnFrame compares stored deadlines with the clock and starts, stops or re-aims;
 * PlayAction and StopAction work on the list that RefreshParticleSystemCache fills.
 * PlayAheadOfPlayer opens a timed mode in which the object is aimed near the player again and
 * again, and only then do reported collisions make sounds. baseRotation, taken on enabling, is
 * where an untargeted random turn starts and what the resets return to.
 */
#include "game/ambient/airwar/effects/BackgroundParticleEmissionController.h"

#include "game/ambient/airwar/Directions.h"
#include "game/ambient/airwar/effects/BackgroundParticleCollisionSoundForwarder.h"

DESCRIBE(BackgroundParticleEmissionController) {
    FIELDS(targetParticleSystem, audioSource, aircraftCoordinator, autoPlay, playImmediatelyOnEnable,
           intervalMin, intervalMax, durationMin, durationMax, clearParticlesOnStart, clearParticlesOnStop,
           includeChildParticleSystems, enableEmissionOnStart, ignoreParticleStartDelayOnStart, audioVolume,
           playParticleCollisionDeathAudio, particleCollisionDeathAudioSource, particleCollisionDeathClips,
           particleCollisionDeathVolume, particleCollisionDeathPitchRange,
           maxParticleCollisionDeathSoundsPerFrame, playerTargetingRefreshInterval,
           particleCollisionDeathAudioOffset, randomizeDirectionYaw, defaultDirectionConeAngle,
           resetDirectionOnStop, playerForwardTargetDistance, playerTargetHeightOffset,
           playerTargetingDirectionConeAngle);
    METHODS((PlayAction), (StopAction, bool), StopActionNow, PlayAheadOfPlayer);
    FORMERLY((particleCollisionDeathAudioMoveInterval, playerTargetingRefreshInterval),
             (randomizeShapeRotationY, randomizeDirectionYaw),
             (directionConeAngle, defaultDirectionConeAngle));
}

// ---- Its parts
void BackgroundParticleEmissionController::OnCreated() {
    if (!targetParticleSystem) targetParticleSystem = Obj().GetComponent<ParticleSystem>();
    if (!audioSource) audioSource = Obj().GetComponent<AudioSource>();
    if (!aircraftCoordinator)
        aircraftCoordinator = Obj().GetComponentInParent<BackgroundAircraftCoordinator>(Inactive::Include);
    if (audioSource) {
        // The sound loops because the length of a burst is drawn at random; StopAction ends it.
        audioSource->Loop = true;
        audioSource->PlayOnEnable = false;
    }
    if (particleCollisionDeathAudioSource) particleCollisionDeathAudioSource->PlayOnEnable = false;
}

void BackgroundParticleEmissionController::RefreshParticleSystemCache() {
    // Without a target the list stays empty, and a burst then consists of its sound alone.
    particleSystems.clear();
    if (!targetParticleSystem) return;
    if (includeChildParticleSystems)
        particleSystems =
            targetParticleSystem->Obj().GetComponentsInChildren<ParticleSystem>(Inactive::Include);
    else particleSystems.push_back(targetParticleSystem);
    for (auto& system : particleSystems) {
        using Forwarder = BackgroundParticleCollisionSoundForwarder;
        // This runs on enabling and again at each burst, so a forwarder that is already there is
        // used again instead of adding a second one, which would report collisions twice.
        auto forwarder = system->Obj().GetComponent<Forwarder>();
        if (!forwarder) forwarder = system->Obj().AddComponent<Forwarder>();
        forwarder->SetController(this);
    }
}

void BackgroundParticleEmissionController::OnEnabled() {
    RefreshParticleSystemCache();
    // Disabling puts this rotation back, so enabling again doesn't take the last random turn for
    // the base.
    baseRotation = Obj().LocalRotation();
    actionPlaying = false;
    // The burst itself starts in OnFrame, and only if autoPlay is set.
    if (playImmediatelyOnEnable) nextPlayTime = Time::Now;
    else ScheduleNext();
}

void BackgroundParticleEmissionController::ResetForPoolRelease() {
    StopAction(true);
    // StopAction restores the direction only under certain settings, but an object going back to
    // the pool must not keep its last aim.
    Obj().SetLocalRotation(baseRotation);
}

// ---- Bursts
void BackgroundParticleEmissionController::OnFrame() {
    // The end is checked before the refresh, so a mode that has run out isn't aimed once more.
    if (playerTargetingActive && Time::Now >= playerTargetingEndTime) EndPlayerTargeting();
    if (playerTargetingActive && Time::Now >= nextPlayerTargetingRefreshTime) AimAheadOfPlayer();
    // The pause counts from the end of a burst: one that starts at 10 s and lasts 1 s, followed by
    // an interval of 3 s, gives the next start at 14 s.
    if (actionPlaying && Time::Now >= stopTime) StopActionNow();
    else if (!actionPlaying && autoPlay && Time::Now >= nextPlayTime) PlayAction();
}

void BackgroundParticleEmissionController::ScheduleNext() {
    nextPlayTime = Time::Now + Random::Range(intervalMin, intervalMax);
}

void BackgroundParticleEmissionController::PlayAction() {
    PlayAction(Random::Range(durationMin, durationMax));
}

void BackgroundParticleEmissionController::PlayAction(float duration) {
    RefreshParticleSystemCache();
    // No new start is scheduled here, because nextPlayTime isn't read while a burst plays and the
    // stop at its end sets it.
    StopAction(false, false);
    actionPlaying = true;
    stopTime = Time::Now + std::max(duration, 0.01f);
    // Random yaw is also the fallback when aiming near the player fails. The base comes first, or
    // the turns of successive bursts would add up. The yaw is multiplied from the left, so it
    // turns about the world's vertical even when the parent is tilted.
    if (!(playerTargetingActive && AimAheadOfPlayer()) && randomizeDirectionYaw) {
        Obj().SetLocalRotation(baseRotation);
        Obj().SetRotation(AxisAngle({0, 1, 0}, RandomYaw(defaultDirectionConeAngle)) * Obj().Rotation());
    }
    for (auto& system : particleSystems) {
        if (enableEmissionOnStart) system->Emits = true;
        if (ignoreParticleStartDelayOnStart) system->Delay = 0;
        if (clearParticlesOnStart) system->ClearAlone();
        system->PlayAlone();
    }
    if (!audioSource) return;
    audioSource->Volume = audioVolume;
    audioSource->Stop();
    audioSource->Play();
}

void BackgroundParticleEmissionController::StopAction(bool clearParticles, bool scheduleNext) {
    for (auto& system : particleSystems) {
        if (!system) continue;
        system->StopAlone();
        // If neither flag is set, particles already in the air live out their time.
        if (clearParticles || clearParticlesOnStop) system->ClearAlone();
    }
    if (audioSource) audioSource->Stop();
    if (particleCollisionDeathAudioSource) particleCollisionDeathAudioSource->Stop();
    actionPlaying = false;
    // While the player is targeted the aim is kept, since the next burst may start before the next
    // refresh.
    if (resetDirectionOnStop && !playerTargetingActive) Obj().SetLocalRotation(baseRotation);
    if (scheduleNext) ScheduleNext();
}

// ---- Near the player
void BackgroundParticleEmissionController::PlayAheadOfPlayer(float duration) {
    // The duration is that of the whole mode, not of one burst. Bursts in it keep their usual
    // lengths and pauses; only the first is brought forward, by setting nextPlayTime to now.
    StopAction(false, false);
    playerTargetingActive = true;
    playerTargetingEndTime = Time::Now + std::max(duration, 0.01f);
    AimAheadOfPlayer();
    nextPlayTime = Time::Now;
}

void BackgroundParticleEmissionController::EndPlayerTargeting() {
    playerTargetingActive = false;
    StopAction(false, false);
    // The aim was made for the player, so it is dropped here even if resetDirectionOnStop is off.
    Obj().SetLocalRotation(baseRotation);
    ScheduleNext();
}

bool BackgroundParticleEmissionController::AimAheadOfPlayer() {
    Ref<SceneObject> player = aircraftCoordinator ? aircraftCoordinator->PlayerTransform() : nullptr;
    if (!player) return false;
    Vec3 up = DirectionOr(player->Up(), {0, 1, 0});
    Vec3 way = Obj().Position() - player->Position();
    // Removing the part along the player's up leaves the level direction from the player to this
    // object. Which way the player looks plays no part.
    way = way - up * Dot(way, up);
    if (Dot(way, way) < 1e-4f) return false;
    // The target never lies beyond this object: with a setting of 8, an emitter 50 m away aims 8 m
    // from the player, and one 3 m away aims 3 m from the player.
    float distance = std::min(std::max(playerForwardTargetDistance, 0.f), Length(way));
    Vec3 target = player->Position() + Normalized(way) * distance + up * playerTargetHeightOffset;
    // The returns above leave this deadline alone, so once it has passed, OnFrame tries again each
    // frame until there is a player to aim at.
    nextPlayerTargetingRefreshTime = Time::Now + playerTargetingRefreshInterval;
    if (particleCollisionDeathAudioSource)
        particleCollisionDeathAudioSource->Obj().SetPosition(target + particleCollisionDeathAudioOffset);
    Vec3 aim = target - Obj().Position();
    if (Dot(aim, aim) < 1e-4f) return false;
    float yaw = randomizeDirectionYaw ? RandomYaw(playerTargetingDirectionConeAngle) : 0;
    // The yaw is applied after the look rotation and about the player's up, so it swings the aim
    // sideways without changing its slope.
    Obj().SetRotation(AxisAngle(up, yaw) * LookRotation(Normalized(aim), up));
    return true;
}

float BackgroundParticleEmissionController::RandomYaw(float cone) const {
    // A cone of 30 gives -15 to 15 degrees; a negative one gives no turn.
    return Random::Range(-0.5f, 0.5f) * std::max(cone, 0.f);
}

void BackgroundParticleEmissionController::NotifyParticleCollisionDeaths(int collisionCount) {
    if (!playerTargetingActive || !playParticleCollisionDeathAudio || !particleCollisionDeathAudioSource ||
        particleCollisionDeathClips.empty())
        return;
    // Several forwarders can report in one frame and share one budget. The first report of a new
    // frame stores its number and resets the count.
    if (std::exchange(particleCollisionDeathSoundFrame, Time::Frame) != Time::Frame)
        particleCollisionDeathSoundsThisFrame = 0;
    int left = maxParticleCollisionDeathSoundsPerFrame - particleCollisionDeathSoundsThisFrame;
    // With a limit of 8 and 6 already played, a report of 5 collisions plays 2. An empty clip uses
    // up a turn of the loop but not the budget.
    for (int i = std::min(collisionCount, left); i > 0; --i) {
        Ref<AudioClip> clip = Random::Pick(particleCollisionDeathClips);
        if (!clip) continue;
        auto [lowest, highest] = particleCollisionDeathPitchRange;
        particleCollisionDeathAudioSource->Pitch = Random::Range(lowest, highest);
        particleCollisionDeathAudioSource->PlayOneShot(clip, particleCollisionDeathVolume);
        ++particleCollisionDeathSoundsThisFrame;
    }
}
