#include "game/enemies/soldier/HumanoidBotHealth.h"

#include "game/core/events/GameEvents.h"

DESCRIBE(HumanoidBotHealth) {
    FIELDS(Health, MaxHealth, IHealthChangedEvent, DamageClamp, DamageEvent, DeadEvent, HeadshotEvent,
           HeadshotEnable, HeadshotDamageMultiplier, Ignition, MinimumHealth, MinimumHealthReachedEvent);
    METHODS(SetInitialHealth, SetMinimumHealth, SetMinimumHealthNormalized);
}

void HumanoidBotHealth::OnStarted() {
    if (Ignition) Ignition->BurnTick.Add(this, &HumanoidBotHealth::OnBurnTick);
}
void HumanoidBotHealth::SetMinimumHealthNormalized(float part) {
    MinimumHealth = std::clamp(part, 0.f, 1.f) * MaxHealth;
}

DamageResult HumanoidBotHealth::OnDamage(DamageData hit) {
    if (!_isAlive) return DamageResult::Rejected;
    if (FirstDamageTime < 0) FirstDamageTime = float(Time::Now);
    hit.Value = DamageClamp.Cap(hit, MaxHealth);
    if (Ignition) Ignition->TakeContact(hit, MaxHealth);
    hit.Phase = DamagePhase::Direct;
    bool isHeadshot = HumanoidBodyPart::IsHeadshot(hit);
    if (isHeadshot) hit.Value *= HeadshotDamageMultiplier;
    LoseHealth(hit.Value);
    DamageEvent.Invoke(hit);
    if (Health < 1 && _isAlive) Die(hit, isHeadshot);
    return DamageResult::Applied;
}

void HumanoidBotHealth::LoseHealth(float value) {
    float before = Health;
    Health -= value;
    if (MinimumHealth > 0) Health = std::max(Health, std::min(before, MinimumHealth));
    IHealthChangedEvent.Invoke(Health);
    if (MinimumHealth > 0 && Health != before && Health == MinimumHealth) MinimumHealthReachedEvent.Invoke();
}

void HumanoidBotHealth::Die(DamageData hit, bool isHeadshot) {
    Health = 0;
    _isAlive = false;
    IHealthChangedEvent.Invoke(0);
    if (isHeadshot && HeadshotEnable) {
        hit.IsHeadshot = true;
        HeadshotEvent.Invoke(hit);
        GameEvents::ActorHeadshotted.Raise();
    }
    constexpr float kBodyBurns = 4;  // seconds
    if (Ignition && (hit.Type == DamageTypes::Fire || IsBurning())) Ignition->Burn(kBodyBurns);
    DeadEvent.Invoke(hit);
}

void HumanoidBotHealth::OnBurnTick() {
    OnDamage({.Type = DamageTypes::Fire, .Value = Ignition->GetTickDamage(MaxHealth)});
}
