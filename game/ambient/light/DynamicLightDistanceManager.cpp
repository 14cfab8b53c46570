/*
 * Keeps a window of lamps lit along an ordered list, beginning at the one nearest to the target.
 * At intervals OnFrame matches the states to the list, lets FindCurrent choose the lamp and has
 * Fade move each managed one towards its full brightness or zero. Fade overwrites the lamps' own
 * intensity, so their full brightness is kept in _lightStates.
 */
#include "game/ambient/light/DynamicLightDistanceManager.h"

#include "engine/render/camera/Camera.h"

DESCRIBE(DynamicLightDistanceManager) {
    FIELDS(DistanceTarget, UseMainCameraIfTargetMissing, EnabledLightsAhead, SwitchHysteresis, FadeSpeed,
           Lights, UpdateInterval);
    METHODS(RefreshSourceIntensities);
}

void DynamicLightDistanceManager::AlignStates() {
    // States belong to lamps by index. Only added lamps are read here; reading the others again
    // would take a half-faded value for full brightness.
    while (_lightStates.size() < Lights.size()) {
        size_t next = _lightStates.size();
        float intensity = IsManaged(next) ? Lights[next]->Intensity : 0;
        _lightStates.push_back({intensity, intensity});
    }
    _lightStates.resize(Lights.size());
}

void DynamicLightDistanceManager::RefreshSourceIntensities() {
    _lightStates.clear();
    AlignStates();
}

void DynamicLightDistanceManager::OnFrame() {
    if (Time::Now < _nextUpdateTime) return;
    _nextUpdateTime = Time::Now + std::max(UpdateInterval, 0.01f);
    AlignStates();
    const SceneObject* target = DistanceTarget.Get();
    if (!target && UseMainCameraIfTargetMissing && Camera::Main()) target = &Camera::Main()->Obj();
    // Without a target the lamps stay as they are.
    if (!target) return;
    _currentIndex = FindCurrent(target->Position());
    for (size_t i = 0; i < Lights.size(); ++i)
        if (IsManaged(i)) Fade(i);
}

int DynamicLightDistanceManager::FindCurrent(Vec3 target) const {
    auto distance = [&](int light) { return Length(Lights[size_t(light)]->Obj().Position() - target); };
    int nearest = -1;
    for (int i = 0; i < int(Lights.size()); ++i)
        if (IsManaged(size_t(i)) && (nearest < 0 || distance(i) < distance(nearest))) nearest = i;
    bool hasCurrent =
        _currentIndex >= 0 && size_t(_currentIndex) < Lights.size() && IsManaged(size_t(_currentIndex));
    if (!hasCurrent) return nearest;
    float lead = std::max(SwitchHysteresis, 0.f);
    // With a lead of 0.5 and the current lamp at 3 m, one at 2.6 m doesn't take over but one at
    // 2.4 m does. This stops flickering between two lamps halfway.
    return distance(nearest) + lead < distance(_currentIndex) ? nearest : _currentIndex;
}

void DynamicLightDistanceManager::Fade(size_t light) {
    constexpr float kOut = 0.01f;  // too dark to be seen
    LightState& state = _lightStates[light];
    int ahead = int(light) - _currentIndex;
    // If lamp 5 is current and EnabledLightsAhead is 2, lamps 5, 6 and 7 are lit.
    bool isLit = _currentIndex >= 0 && ahead >= 0 && ahead <= std::max(EnabledLightsAhead, 0);
    // The share of the remaining gap closed per update: 0.05 s at speed 8 gives about 0.33.
    float share = Clamp01(1 - std::exp(-UpdateInterval * std::max(FadeSpeed, 0.01f)));
    state.CurrentIntensity += share * ((isLit ? state.SourceIntensity : 0) - state.CurrentIntensity);
    // Such a fade only approaches zero, so it is cut off here to let the lamp be disabled.
    bool isSeen = state.CurrentIntensity > kOut;
    Lights[light]->Intensity = isSeen ? state.CurrentIntensity : 0;
    Lights[light]->SetEnabled(isSeen);
}
