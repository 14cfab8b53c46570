/*
 * Drives looks through overrides on the renderers, so that the material keeps its own values and
 * can be read again at any time. The fader and the mover carry a stored power or offset forward in
 * OnFrame, while the camera fade writes only when it is switched. The number animator touches no
 * renderer: its routine hands curve values to events.
 */
#include "game/ambient/VisualHelpers.h"

DESCRIBE(CameraOcclusionFadeController) {
    FIELDS(FadeEnabled, _renderers);
    METHODS(ActivateFade, DeactivateFade);
}
DESCRIBE(FloatAnimator) {
    FIELDS(Curve, Multiplier, AnimTime, StartEvent, TickEvent, EndEvent);
    METHODS(Play, CancePlay);
}
DESCRIBE(MeshAlphaFader) {
    FIELDS(IsEnabled, GetEnabledColorOnStart, GetRenderer, PropertyName, EnabledColor, DisableColor,
           TransitionTime);
    METHODS(Enable, Disable, Apply);
}
DESCRIBE(TextureMover) {
    FIELDS(GetRenderer, MoveVelocity);
}
DESCRIBE(SimpleAnimationPlayer) {
    FIELDS(Target);
    METHODS(Play);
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
    // An earlier run is stopped first, so that two routines never send ticks at once.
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
        // Capped at 1, so the last tick carries exactly the curve's end value; EndEvent repeats it
        // a frame later.
        progress = std::min(progress + Progress(eng::Time::Delta, AnimTime), 1.f);
        TickEvent.Invoke(GetCurvedValue(progress));
        co_await NextFrame{};
    }
    EndEvent.Invoke(GetCurvedValue(1));
}

// What the material says; somebody may have faded the renderer already.
static Colour MaterialValue(const MeshRenderer& renderer, std::string_view name) {
    return renderer.Material ? renderer.Material->Get(name) : Material().Get(name);
}

void MeshAlphaFader::OnStarted() {
    if (GetEnabledColorOnStart) EnabledColor = MaterialValue(*GetRenderer, PropertyName);
    // Begins at the end that IsEnabled asks for, so nothing fades in at the start.
    _power = IsEnabled ? 1 : 0;
    Apply(_power);
}
void MeshAlphaFader::OnFrame() {
    float end = IsEnabled ? 1 : 0;
    if (_power == end) return;
    _power = MoveToward(_power, end, Progress(Time::Delta, TransitionTime));
    Apply(_power);
}
void MeshAlphaFader::Apply(float power) {
    // With the default colours, a power of 0.25 gives 0.25 in all four channels.
    GetRenderer->Overrides.Set(PropertyName, Lerp(DisableColor, EnabledColor, Clamp01(power)));
}

void TextureMover::OnFrame() {
    _offset += MoveVelocity * Time::Delta;
    Colour place = MaterialValue(*GetRenderer, "_BaseMap_ST");
    // The first two numbers are the scale, kept from the material; the last two are the offset,
    // which replaces the material's own.
    GetRenderer->Overrides.Set("_BaseMap_ST", Colour{place.r, place.g, _offset.x, _offset.y});
}

void SimpleAnimationPlayer::Play() {
    // Needs a controller with at least one layer, and at least one state in that layer.
    Target->Play(Target->Controller->Layers.front().States.front().FullHash, 0);
}
