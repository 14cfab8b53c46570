#include "game/ambient/VisualHelpers.h"

DESCRIBE(CameraOcclusionFadeController) {
    FIELDS(FadeEnabled, _renderers);
    METHODS(ActivateFade, DeactivateFade);
}
DESCRIBE(FloatAnimator) {
    FIELDS(Curve, Multiplier, AnimTime, StartEvent, TickEvent, EndEvent);
    METHODS(Play, CancePlay);
}
DESCRIBE(DestroyAfterTime) {
    FIELDS(Time);
}

void CameraOcclusionFadeController::SetFade(bool enabled) {
    FadeEnabled = enabled;
    for (const Ref<MeshRenderer>& renderer : _renderers)
        if (renderer) renderer->Overrides.Set("_ClipingWeight", enabled ? 1.f : 0.f);
}

void FloatAnimator::Play() {
    CancePlay();
    _hasPlayed = true;
    StartRoutine(_animCor, Run());
}
void FloatAnimator::CancePlay() {
    if (!_hasPlayed) return;
    StopRoutine(_animCor);
    EndEvent.Invoke(GetCurvedValue(1));
}
Routine FloatAnimator::Run() {
    StartEvent.Invoke(GetCurvedValue(0));
    for (float progress = 0; progress < 1;) {
        progress = std::min(progress + Progress(eng::Time::Delta, AnimTime), 1.f);
        TickEvent.Invoke(GetCurvedValue(progress));
        co_await NextFrame{};
    }
    EndEvent.Invoke(GetCurvedValue(1));
}
