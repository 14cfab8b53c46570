// Shows damage on the screen: red edges after hits, and a pulse while the player has little health left.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ScreenEffect.h"

class PlayerHealth;

class ScreenDamageEffect : public Component {
    COMPONENT(ScreenDamageEffect, Component)
public:
    Ref<ScreenEffect> PulseView;  // its material has _VignetteColor and _DamageColor
    Curve PulseCurve;             // over one second
    float PulseMaxPower = 0.1f;
    float EnableIfHealthFactor = 0.25f;  // the pulse starts below this part of his health
    Ref<AudioSource> Heart;              // beats with the pulse
    float PowerMinAmplifier = 2;         // strength of the redness that stays meanwhile
    Colour VignetteColor{0, 0, 0, 1}, DamageColor{0.75f, 0, 0, 1};

    void SetVignetteColor(Colour);
    void SetDamageColor(Colour);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    float Pulse();
    void ApplyColours();
    void SetStrength(float);

    Ref<PlayerHealth> _healthComponent;
};
