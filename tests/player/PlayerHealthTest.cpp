// What hurts the player, where he hides, and how he dies.
#include "game/core/events/GameEvents.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

namespace {

class PlayerHealthTest : public GameTest {
protected:
    PlayerHealthTest() {
        health.MaxHealth = 100;
        health.SetHealth(100);
        GameEvents::PlayerDead.Add(&witness, [](auto&&...) { Hear("dead"); });
    }
    PlayerHealth& health = Place<PlayerHealth>();
};

TEST_F(PlayerHealthTest, CoverDecidesWhatCounts) {
    struct {
        bool hides, looksOut, inShelter, outOfShelter;
        DamageType type;
        bool counts;
    } cases[] = {
        {true, false, false, true, DamageTypes::RifleLight, false},
        {true, true, false, false, DamageTypes::RifleLight, true},
        {true, false, true, false, DamageTypes::RifleLight, true},
        {true, false, false, false, DamageTypes::Gas, true},
        {false, true, true, false, DamageTypes::RifleLight, false},
        {false, false, false, true, DamageTypes::RifleLight, true},
        {false, false, false, false, DamageTypes::Explosion, true},
    };
    for (auto& [hides, looksOut, inShelter, outOfShelter, type, counts] : cases) {
        health.SetHealth(100);
        health.HideInShelter = hides;
        health.IsLookOut = looksOut;
        health.DamageInShelter = inShelter;
        health.DamageOutOfShelter = outOfShelter;
        EXPECT_EQ(health.OnDamage({.Type = type, .Value = 10}),
                  counts ? DamageResult::Applied : DamageResult::Ignored);
        EXPECT_EQ(health.GetHealth(), counts ? 90 : 100);
    }
}

TEST_F(PlayerHealthTest, HalfAPointIsDeathAndAllFindHimDead) {
    health.DamageOutOfShelter = true;
    bool aliveAtZero = true;
    health.IHealthChangedEvent.Add(&health, [&](float value) {
        if (value == 0) aliveAtZero = health.IsAlive();
    });
    health.OnDamage({.Value = 99.4f});
    EXPECT_TRUE(health.IsAlive());
    health.OnDamage({.Value = 0.1f});
    EXPECT_FALSE(health.IsAlive() || aliveAtZero);
    EXPECT_EQ(health.GetHealth(), 0);
    health.Kill();
    EXPECT_EQ(Heard(), "dead");  // once
}

}  // namespace
