// One shell: a whistle, then a blast. It is used again as soon as its last spark is gone.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/math/Curve.h"
#include "engine/render/effects/ParticleSystem.h"
#include "engine/render/effects/PointLight.h"

class PointFxEntry {
public:
    Ref<SceneObject> root;
    Ref<AudioSource> leadAudioSource;  // the whistle
    Ref<ParticleSystem> particleSystem;
    Ref<AudioSource> audioSource;
    Ref<PointLight> effectLight;
    float lightMaxIntensity = 3;
    float lightDuration = 0.2f;                                  // seconds
    Curve lightIntensityMultiplier = Curve::Linear(0, 1, 1, 0);  // over that time

    bool IsValid() const { return root && (leadAudioSource || particleSystem || audioSource || effectLight); }
    bool IsReady() const;
    void Play(float delay, std::function<void()> onDelayedEffect);
    void Stop(bool clearParticles, bool deactivateRoot);
    void UpdateIdleState(bool deactivateRoot);  // once a frame

private:
    void PlayDelayedEffect();
    void StartLight();
    void UpdateLight();
    void StopLight();

    std::optional<double> delayedEffectTime;
    std::function<void()> delayedEffectCallback;
    std::optional<double> lightStartTime;
};
RECORD(PointFxEntry, root, leadAudioSource, particleSystem, audioSource, effectLight, lightMaxIntensity,
       lightDuration, lightIntensityMultiplier)
