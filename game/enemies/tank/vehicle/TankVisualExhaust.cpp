/*
 * Scales the engine smoke with how hard the tank works. Init remembers each particle system's own
 * values and applies the least smoke; after that every late frame moves one shared level between 0
 * and 1, and Apply turns it into rate, speed and size.
 */
#include "game/enemies/tank/vehicle/TankVisualExhaust.h"

#include "game/enemies/tank/vehicle/TankVehicle.h"

DESCRIBE(TankVisualExhaust) {
    FIELDS(Particles, AccelerationThreshold, MaxAcceleration, TurnSpeedThreshold, MaxTurnSpeed, ChangeSpeed,
           MinRateMultiplier, MaxRateMultiplier, MinStartSpeedMultiplier, MaxStartSpeedMultiplier,
           MinStartSizeMultiplier, MaxStartSizeMultiplier);
}

// 0 up to the threshold, 1 from the maximum on.
static float Share(float value, float threshold, float greatest) {
    // The floor avoids a division by zero when both limits are equal. With 0.25 and 2, a value of
    // 1.125 gives 0.5.
    return Clamp01((value - threshold) / std::max(greatest - threshold, 0.0001f));
}

void TankVisualExhaust::Init(Ref<TankVehicle> tank) {
    _tank = tank;
    _lastMoveSpeed = tank->Drive ? tank->Drive->CurrentMoveSpeed : 0;
    _currentLerp = 0;
    _particleSettings.clear();
    for (const Ref<ParticleSystem>& smoke : Particles)
        if (smoke)
            _particleSettings.push_back(
                {smoke, smoke->RateMultiplier, smoke->StartSpeedMultiplier, smoke->StartSizeMultiplier});
    Apply();
}

void TankVisualExhaust::OnLateFrame() {
    if (!_tank || !_tank->Drive) return;
    const TankDrive& drive = *_tank->Drive;
    float acceleration = Divide(drive.CurrentMoveSpeed - _lastMoveSpeed, Time::Delta);
    _lastMoveSpeed = drive.CurrentMoveSpeed;
    // The stronger cause wins; they don't add up. Braking gives a negative acceleration and so a
    // share of 0, while turns count the same to either side.
    float goal = std::max(Share(acceleration, AccelerationThreshold, MaxAcceleration),
                          Share(std::fabs(drive.CurrentRotateSpeed), TurnSpeedThreshold, MaxTurnSpeed));
    // At a ChangeSpeed of 8, going from 0 to 1 takes an eighth of a second.
    _currentLerp = MoveToward(_currentLerp, goal, ChangeSpeed * Time::Delta);
    Apply();
}

void TankVisualExhaust::Apply() {
    for (const ParticleSettings& base : _particleSettings) {
        if (!base.ParticleSystem) continue;
        ParticleSystem& smoke = *base.ParticleSystem;
        // Worked out from the remembered value, not the current one, or the factors would multiply
        // up frame by frame.
        smoke.RateMultiplier =
            base.BaseRateMultiplier * Lerp(MinRateMultiplier, MaxRateMultiplier, _currentLerp);
        smoke.StartSpeedMultiplier = base.BaseStartSpeedMultiplier *
                                     Lerp(MinStartSpeedMultiplier, MaxStartSpeedMultiplier, _currentLerp);
        smoke.StartSizeMultiplier =
            base.BaseStartSizeMultiplier * Lerp(MinStartSizeMultiplier, MaxStartSizeMultiplier, _currentLerp);
    }
}
