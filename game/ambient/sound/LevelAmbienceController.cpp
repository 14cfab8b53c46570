#include "game/ambient/sound/LevelAmbienceController.h"

DESCRIBE(LevelAmbienceController) {
    FIELDS(Sources, FadeIn, FadeInTime, PlayOnStart);
    METHODS(Play, Stop);
}

void LevelAmbienceController::OnCreated() {
    for (const Ref<AudioSource>& source : Sources) _volumes.push_back(source->Volume);
    if (PlayOnStart) Play();
}

void LevelAmbienceController::Play() {
    if (!Sources.empty()) StartRoutine(_fadeInCor, FadeTo(1));
}
void LevelAmbienceController::Stop() {
    StartRoutine(_fadeInCor, FadeTo(0));
}

Routine LevelAmbienceController::FadeTo(float target) {
    while (_fadeValue != target) {
        _fadeValue = FadeInTime > 0 ? MoveToward(_fadeValue, target, Time::Delta / FadeInTime) : target;
        Apply(FadeIn.Keys.empty() ? _fadeValue : FadeIn.At(_fadeValue));
        co_await NextFrame{};
    }
    Apply(target);
}

void LevelAmbienceController::Apply(float factor) {
    for (size_t i = 0; i < Sources.size(); ++i) {
        if (!Sources[i]) continue;
        AudioSource& source = *Sources[i];
        source.Volume = _volumes[i] * factor;
        if (source.Volume <= 0) source.Stop();
        else if (!source.IsPlaying()) source.Play();
    }
}
