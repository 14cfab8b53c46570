#include "game/ui/hud/player/ScreenDamageEffect.h"

#include "game/player/health/PlayerHealth.h"
#include "game/ui/hud/player/PlayerHealthUI.h"

DESCRIBE(ScreenDamageEffect) {
    FIELDS(PulseView, PulseCurve, PulseMaxPower, EnableIfHealthFactor, Heart, PowerMinAmplifier,
           VignetteColor, DamageColor);
    NEEDS(PulseView);
    METHODS(SetVignetteColor, SetDamageColor);
}

static constexpr float kSeenChange = 1 / 255.f;

void ScreenDamageEffect::OnCreated() {
    _healthComponent = PlayerHealthUI::FindHealth(*this);
    ApplyColours();
    PulseView->Strength = 0;
}
void ScreenDamageEffect::OnEnabled() {
    PulseView->SetEnabled(true);
}
void ScreenDamageEffect::OnDisabled() {
    PulseView->Strength = 0;
    PulseView->SetEnabled(false);
}

void ScreenDamageEffect::OnFrame() {
    if (!_healthComponent) return;
    float health = Divide(_healthComponent->GetHealth(), _healthComponent->MaxHealth);
    float pulse = 0, least = 0;
    if (health < EnableIfHealthFactor) {
        least = Clamp01((1 - health) * PowerMinAmplifier);
        pulse = Pulse();
    }
    float power = std::max(Clamp01(_healthComponent->CriticalDamage), least);
    float red = Clamp01(pulse + power - PulseMaxPower);
    SetStrength(red * red);
    ApplyColours();
}

float ScreenDamageEffect::Pulse() {
    double second = std::floor(Time::Now);
    bool hasBegun = std::floor(Time::Now - Time::Delta) != second;
    if (hasBegun && Heart && _healthComponent->IsAlive()) Heart->Play();
    return PulseCurve.At(float(Time::Now - second)) * PulseMaxPower;
}

void ScreenDamageEffect::SetStrength(float strength) {
    if (std::fabs(strength - PulseView->Strength) >= kSeenChange) PulseView->Strength = strength;
}

// ---- Colours
void ScreenDamageEffect::SetVignetteColor(Colour colour) {
    VignetteColor = colour;
    ApplyColours();
}
void ScreenDamageEffect::SetDamageColor(Colour colour) {
    DamageColor = colour;
    ApplyColours();
}
void ScreenDamageEffect::ApplyColours() {
    if (!PulseView->Material) return;
    PulseView->OwnMaterial().Set("_VignetteColor", VignetteColor);
    PulseView->OwnMaterial().Set("_DamageColor", DamageColor);
}
