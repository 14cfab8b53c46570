// Soldiers as strong as the player's weapon.
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/enemies/soldier/AdaptiveHealthTableSO.h"
#include "tests/StartedGame.h"

namespace {

class HealthTableTest : public StartedGameTest {};

TEST_F(HealthTableTest, HealthFollowsTheMainWeaponAndFireKillsInItsTime) {
    Start();
    Content::SetFile("health.asset",
                     "AdaptiveHealthTableSO Configs=[{HealthMultiplier=2 HealthDeviationPercent=0.1 "
                     "LethalFireContact=3 FireContactInterval=0.1}]");
    const auto& config = Content::Find<AdaptiveHealthTableSO>("health")->GetActiveConfig();
    float dps = float(ItemsRepository::GetFromKey<WeaponDataSO>("Weapon_AKM")->GetDPS());
    for (int i = 0; i < 20; ++i) EXPECT_NEAR(config.GetHealth(), 2 * dps, 0.2f * dps + 0.01f);
    EXPECT_FLOAT_EQ(config.GetFireDamage(300), 10);
    The<PlayerEquipment>->SetItemToSlot("", EquipmentSlots::Main);
    EXPECT_EQ(config.GetHealth(), 100);
}

}  // namespace
