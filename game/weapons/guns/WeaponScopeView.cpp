/*
 * Switches between two optional models and drives a mask's strength through a material override.
 * The models and the mask are independent, so a caller must change both.
 */
#include "game/weapons/guns/WeaponScopeView.h"

DESCRIBE(WeaponScopeView) {
    FIELDS(DefaultModel, ScopedModel, ScopeMaskRenderer, MaskStrengthProperty, MaskFadeTime);
    METHODS(EnterScopeView, ExitScopeView, ShowScopeMask, HideScopeMask);
}

void WeaponScopeView::Initialize() {
    ExitScopeView();
    SetScopeMaskStrength(0);
}

void WeaponScopeView::ShowScoped(bool scoped) {
    if (DefaultModel) DefaultModel->SetActive(!scoped);
    if (ScopedModel) ScopedModel->SetActive(scoped);
}

void WeaponScopeView::ShowScopeMask() {
    StartRoutine(_fade, FadeIn());
}

// The fade must stop first, or its next step would raise the strength again.
void WeaponScopeView::HideScopeMask() {
    StopScopeMaskFadeCor();
    SetScopeMaskStrength(0);
}

void WeaponScopeView::SetScopeMaskStrength(float strength) {
    _scopeMaskStrength = strength;
    if (ScopeMaskRenderer) ScopeMaskRenderer->Overrides.Set(MaskStrengthProperty, strength);
}

// Goes on from the present strength: at 0.2 s and frames of 0.02 s a step is 0.1, so a start at
// 0.5 takes about five frames.
Routine WeaponScopeView::FadeIn() {
    while (_scopeMaskStrength < 1) {
        float step = MaskFadeTime > 0 ? Time::Delta / MaskFadeTime : 1;
        SetScopeMaskStrength(MoveToward(_scopeMaskStrength, 1, step));
        co_await NextFrame{};
    }
}
