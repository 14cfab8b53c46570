#include "game/characters/outfits/SkinnedBodyFire.h"

DESCRIBE(SkinnedBodyFire) {
    FIELDS(BurnEvent, BurnTickEvent, EndEvent, HitTime);
    METHODS(BurnStart, BurnStop, OnHit);
}

static constexpr float kTick = 0.1f, kNearlyOut = 0.5f;  // seconds

void SkinnedBodyFire::BurnStart(float seconds) {
    if (_isBurning && _endTime > kNearlyOut) {
        _endTime = std::max(_endTime, seconds);
        return;
    }
    StopRoutine(_burnCor);
    _endTime = seconds;
    _burnTimer = 0;
    _isBurning = true;
    BurnEvent.Invoke();
    StartRoutine(_burnCor, Burn());
}

void SkinnedBodyFire::OnHit(DamageData hit) {
    if (hit.Type == DamageTypes::Fire) BurnStart(HitTime);
}

void SkinnedBodyFire::BurnStop() {
    if (!std::exchange(_isBurning, false)) return;
    StopRoutine(_burnCor);
    _endTime = 0;
    EndEvent.Invoke();
}

Routine SkinnedBodyFire::Burn() {
    while (_endTime > 0) {
        _endTime -= Time::Delta;
        _burnTimer += Time::Delta;
        if (_burnTimer >= kTick) {
            _burnTimer -= kTick;
            BurnTickEvent.Invoke();
        }
        co_await NextFrame{};
    }
    BurnStop();
}
