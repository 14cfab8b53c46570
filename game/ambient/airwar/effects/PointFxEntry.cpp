/*
 * Takes one effect through its stages: a lead sound, a wait, then particles, main sound and light
 * together. Two optional times hold the stage: delayedEffectTime is set during the wait and
 * lightStartTime while the light runs. UpdateIdleState must be called regularly, as it ends the
 * wait, fades the light and switches off an idle root.
 */
#include "game/ambient/airwar/effects/PointFxEntry.h"

bool PointFxEntry::IsReady() const {
    auto sounds = [](const Ref<AudioSource>& source) { return source && source->IsPlaying(); };
    // The times are checked as well as the parts, because during a wait after a short lead sound
    // nothing may be playing.
    return IsValid() && !delayedEffectTime && !lightStartTime &&
           !(particleSystem && particleSystem->IsAlive()) && !sounds(leadAudioSource) && !sounds(audioSource);
}

template <class Part>
static void Restart(const Ref<Part>& part) {
    if (!part) return;
    part->Obj().SetActive(true);
    part->Stop();
    part->Play();
}

void PointFxEntry::Play(float delay, std::function<void()> onDelayedEffect) {
    delayedEffectCallback = std::move(onDelayedEffect);
    delayedEffectTime = Time::Now + delay;
    Restart(leadAudioSource);
    // Without a delay the blast starts, and the callback runs, inside this call.
    if (delay <= 0) PlayDelayedEffect();
}

void PointFxEntry::PlayDelayedEffect() {
    delayedEffectTime.reset();
    if (particleSystem) particleSystem->Clear();
    Restart(particleSystem);
    Restart(audioSource);
    StartLight();
    // The member is emptied before the call, so a callback that plays this entry again doesn't
    // lose the new callback.
    if (auto callback = std::exchange(delayedEffectCallback, nullptr)) callback();
}

void PointFxEntry::UpdateIdleState(bool deactivateRoot) {
    if (delayedEffectTime && Time::Now >= *delayedEffectTime) PlayDelayedEffect();
    if (lightStartTime) UpdateLight();
    // Checked last, so a blast that began just above keeps its root on. IsReady also ensures that
    // there is a root.
    if (deactivateRoot && IsReady()) root->SetActive(false);
}

void PointFxEntry::Stop(bool clearParticles, bool deactivateRoot) {
    delayedEffectCallback = nullptr;
    delayedEffectTime.reset();
    if (leadAudioSource) leadAudioSource->Stop();
    if (particleSystem) particleSystem->Stop();
    if (particleSystem && clearParticles) particleSystem->Clear();
    if (audioSource) audioSource->Stop();
    StopLight();
    if (deactivateRoot && root) root->SetActive(false);
}

// ---- The flash
void PointFxEntry::StartLight() {
    // A duration of zero must not get further, since UpdateLight divides by it.
    if (!effectLight || lightDuration <= 0 || lightMaxIntensity <= 0) return StopLight();
    lightStartTime = Time::Now;
    effectLight->Obj().SetActive(true);
    effectLight->SetEnabled(true);
    UpdateLight();
}

void PointFxEntry::UpdateLight() {
    float progress = float(Time::Now - *lightStartTime) / lightDuration;
    if (progress >= 1) return StopLight();
    // With the defaults, 0.05 s into 0.2 s is a progress of 0.25, so the curve gives 0.75 and the
    // intensity is 2.25. A curve without keys means full strength until the end.
    float share = lightIntensityMultiplier.Keys.empty() ? 1 : lightIntensityMultiplier.At(progress);
    if (effectLight) effectLight->Intensity = std::max(share, 0.f) * lightMaxIntensity;
}

void PointFxEntry::StopLight() {
    lightStartTime.reset();
    if (!effectLight) return;
    effectLight->Intensity = 0;
    effectLight->SetEnabled(false);
    effectLight->Obj().SetActive(false);
}
