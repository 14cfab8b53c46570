#include "game/player/health/PlayerHealer.h"

#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"

DESCRIBE(PlayerHealer) {
    FIELDS(ValueType, Value, ValueThreshold);
    METHODS(Set, Add, SetWithThreshold, AddWithThreshold);
}

Ref<PlayerHealth> PlayerHealer::Health() {
    auto player = The<PlayerHumanoid>;
    return player ? player->HealthController : nullptr;
}
float PlayerHealer::Points(const PlayerHealth& health, ValueTypes type, float value) {
    return type == ValueTypes::Normalized ? health.MaxHealth * value : value;
}

void PlayerHealer::Set() {
    if (auto health = Health()) health->SetHealth(Points(*health, ValueType, Value));
}
void PlayerHealer::Add() {
    if (auto health = Health()) health->AddHealth(Points(*health, ValueType, Value));
}
void PlayerHealer::SetWithThreshold() {
    auto health = Health();
    if (health && health->GetHealth() < Points(*health, ValueType, ValueThreshold)) Set();
}
void PlayerHealer::AddWithThreshold() {
    if (auto health = Health())
        health->AddHealthUpTo(Points(*health, ValueType, Value), Points(*health, ValueType, ValueThreshold));
}
