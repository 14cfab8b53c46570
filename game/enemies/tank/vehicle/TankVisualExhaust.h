// The smoke of a tank's engine: thick while it speeds up or turns fast.
#pragma once
#include "engine/render/effects/ParticleSystem.h"

class TankVehicle;

class TankVisualExhaust : public Component {
    COMPONENT(TankVisualExhaust, Component)
public:
    std::vector<Ref<ParticleSystem>> Particles;
    float AccelerationThreshold = 0.25f, MaxAcceleration = 2;  // where it smokes more; where it smokes most
    float TurnSpeedThreshold = 5, MaxTurnSpeed = 30;
    float ChangeSpeed = 8;  // how many times a second it could go from least to most
    float MinRateMultiplier = 0.2f, MaxRateMultiplier = 1;
    float MinStartSpeedMultiplier = 0.2f, MaxStartSpeedMultiplier = 1;
    float MinStartSizeMultiplier = 0.2f, MaxStartSizeMultiplier = 1;

    void Init(Ref<TankVehicle> tank);

    void OnLateFrame() override;

private:
    struct ParticleSettings {  // the values of its template
        Ref<::ParticleSystem> ParticleSystem;
        float BaseRateMultiplier = 1, BaseStartSpeedMultiplier = 1, BaseStartSizeMultiplier = 1;
    };

    void Apply();

    Ref<TankVehicle> _tank;
    std::vector<ParticleSettings> _particleSettings;
    float _currentLerp = 0, _lastMoveSpeed = 0;
};
