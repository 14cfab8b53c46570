#include "game/weapons/blasts/DamageArea.h"

#include "game/weapons/blasts/ExplosionUtil.h"

DESCRIBE(DamageArea) {
    FIELDS(ActiveOnEnable, DamageType, Radius, DamagePerTick, DamageTickDelay, DamageInAll, StartEvent,
           TickEvent, EndEvent);
    METHODS(Activate, ActivateInfinity, Deactive);
}

void DamageArea::OnEnabled() {
    if (ActiveOnEnable) ActivateInfinity();
}

void DamageArea::Activate(float seconds) {
    constexpr float kStillRunning = 0.5f;
    if (_isActive && _endTime > kStillRunning && seconds > 0) {
        _endTime = std::max(_endTime, seconds);
        return;
    }
    if (DamageInAll > 0 && seconds > 0)
        DamagePerTick = DamageInAll / std::max(1.f, std::floor(seconds / DamageTickDelay));
    _isActive = true;
    _endTime = seconds;
    _tickTimer = 0;
    StartEvent.Invoke();
    if (_endTime == 0) Deactive();
}

void DamageArea::Deactive() {
    if (std::exchange(_isActive, false)) EndEvent.Invoke();
}

void DamageArea::OnFrame() {
    if (!_isActive) return;
    _tickTimer += Time::Delta;
    if (_tickTimer >= DamageTickDelay && Time::Delta > 0) {
        _tickTimer -= DamageTickDelay;
        ExplosionUtil::Cast(Obj().Position(), Radius,
                            {.Type = DamageType, .Value = DamagePerTick, .ByGrenade = ByGrenade}, &Obj());
        TickEvent.Invoke();
    }
    if (_endTime < 0) return;
    _endTime = std::max(_endTime - Time::Delta, 0.f);
    if (_endTime == 0) Deactive();
}
