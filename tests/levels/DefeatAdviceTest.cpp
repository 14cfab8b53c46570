// After a lost level the player reads what stopped them, and what they can do about it.
#include "engine/ui/text/Label.h"
#include "game/characters/Humanoid.h"
#include "game/core/Services.h"
#include "game/levels/fights/FightRoute.h"
#include "game/levels/fights/GuardWave.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/player/scope/ScopePointController.h"
#include "game/weapons/targets/AttackTarget.h"
#include "tests/levels/PlayedGame.h"

namespace {

class DefeatAdviceTest : public PlayedGameTest {
protected:
    static constexpr const char* kPage = "Hud/Fail/Safe/";

    std::string Read(const char* line) {
        return Shown("Hud/Fail") ? At<Label>(std::string(kPage) + line).Text : "";
    }
    // The direction of a hit by the enemy with this name.
    static Vec3 WayFrom(const std::string& enemy) {
        Vec3 place = The<PlayerHumanoid>->Obj().Position(), way;
        AttackTargets::ForEach([&](const AttackTarget& target) {
            auto person = target.Obj().GetComponent<Humanoid>();
            if (person && person->ID == enemy) way = Normalized(place - person->Obj().Position());
        });
        return way;
    }
    void DieOf(DamageData hit) {
        const PlayerHumanoid& player = *The<PlayerHumanoid>;
        hit.Value = 1e9f;
        hit.Direction = WayFrom("TinHat");
        player.HealthController->DamageInShelter = true;
        player.HealthController->OnDamage(hit);
        ASSERT_TRUE(Until(10, [&] { return !Read("Cause").empty(); }));
    }
};

TEST_F(DefeatAdviceTest, ThePageNamesWhatStoppedHim) {
    struct Case {
        DamageData Hit;
        const char *Cause, *Advice;
    };
    const Case cases[] = {
        {{.Type = DamageTypes::RifleLight}, "A tin hat stopped you.", "helmet"},
        {{.Type = DamageTypes::Explosion, .ByGrenade = true}, "A can went off beside you.", "Throw"},
        {{.Type = DamageTypes::Explosion}, "A blast reached you", "barrels"},
        {{.Type = DamageTypes::Gas}, "Gas stopped you.", "filter mask"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.Cause);
        StartLevel("21");
        ASSERT_TRUE(Until(20, [] { return World::Find<GuardWave>()->IsFighting(); }));
        DieOf(one.Hit);
        EXPECT_TRUE(Read("Cause").starts_with(one.Cause)) << Read("Cause");
        EXPECT_NE(Read("Advice").find(one.Advice), std::string::npos) << Read("Advice");
    }
}

// Where it is no use to kill all enemies, the player is told so. The clock no longer covers the page.
TEST_F(DefeatAdviceTest, WhoHasToHoldOutIsToldToLetTheClockRun) {
    StartLevel("21");
    SceneObject& player = LetTheAutomatedPlayerPlay(true);
    auto holdsOut = [] {
        return std::ranges::any_of(World::FindAll<GuardWave>(), [](const Ref<GuardWave>& wave) {
            return wave->IsEndless && wave->IsFighting();
        });
    };
    ASSERT_TRUE(Until(200, holdsOut));
    World::Destroy(player);
    Logged();  // drops the warnings about cheats
    DieOf({.Type = DamageTypes::RifleLight});
    EXPECT_NE(Read("Advice").find("clock"), std::string::npos) << Read("Advice");
    EXPECT_FALSE(Shown("Route/Fight3/Hold/Screen/Safe/Plate"));
}

TEST_F(DefeatAdviceTest, WhoLiesBehindAScopeIsNotToldToDuck) {
    StartLevel("6");
    SceneObject& player = LetTheAutomatedPlayerPlay(true);
    auto scope = World::Find<ScopePointController>();
    ASSERT_TRUE(Until(200, [&] { return scope->State() == ScopePointController::ScopeState::Active; }));
    EXPECT_TRUE(Until(1, [&] { return At<CanvasGroup>("Hud/Health").Alpha == 1; })) << "he can be hit there";
    World::Destroy(player);
    Logged();  // drops the warnings about cheats
    DieOf({.Type = DamageTypes::RifleLight});
    EXPECT_NE(Read("Advice").find("scope"), std::string::npos) << Read("Advice");
}

TEST_F(DefeatAdviceTest, WhoNeverDuckedIsToldToDuck) {
    StartLevel("12");
    World::Find<FightRoute>()->EnemyDamage *= 3;
    Person person(1);
    person.Hides = false;
    ASSERT_TRUE(Until(
        200, [&] { return !Read("Cause").empty(); }, &person));
    EXPECT_NE(Read("Advice").find("Duck once the ring turns red"), std::string::npos) << Read("Advice");
}

}  // namespace
