#include "game/enemies/soldier/AdaptiveHealthTableSO.h"

#include "engine/math/Random.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"

DESCRIBE(AdaptiveHealthTableSO) {
    FIELDS(Configs);
}

static int MainWeaponDPS() {
    auto saved = The<PlayerEquipment>;
    auto weapon =
        saved ? ItemsRepository::GetFromKey<WeaponDataSO>(saved->GetItemFromSlot(EquipmentSlots::Main))
              : nullptr;
    return weapon ? weapon->GetDPS() : 0;
}

float AdaptiveHealthTableSO::ConfigItem::GetHealth() const {
    constexpr float kUnarmed = 100;
    int dps = MainWeaponDPS();
    float health = dps < 1 ? kUnarmed : GetHealthMultiplier() * float(dps);
    LogInfo("DPS={0} | Points=0 | Health={1} | PPower=0", dps, health);
    return health;
}
float AdaptiveHealthTableSO::ConfigItem::GetHealthMultiplier() const {
    float deviation = HealthMultiplier * HealthDeviationPercent;
    return HealthMultiplier + Random::Range(-deviation, deviation);
}
float AdaptiveHealthTableSO::ConfigItem::GetFireDamage(float health) const {
    return FireContactInterval * health / std::max(LethalFireContact, 0.01f);
}
