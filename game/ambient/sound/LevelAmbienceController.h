// Wind, waves, a far battle: the sounds of a place, faded in as it begins.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/math/Curve.h"

class LevelAmbienceController : public Component {
    COMPONENT(LevelAmbienceController, Component)
public:
    std::vector<Ref<AudioSource>> Sources;  // with their full volumes
    Curve FadeIn;                           // empty: linear
    float FadeInTime = 1.5f;                // seconds, for fading in and out
    bool PlayOnStart = true;

    void Play();
    void Stop();

    void OnCreated() override;

private:
    Routine FadeTo(float target);
    void Apply(float factor);

    std::vector<float> _volumes;
    float _fadeValue = 0;
    RoutineHandle _fadeInCor;
};
