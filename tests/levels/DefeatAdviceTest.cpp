// Whoever loses a level reads what stopped him, and what he can do about it.
#include "engine/ui/text/Label.h"
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/weapons/targets/AttackTarget.h"
#include "tests/levels/PlayedGame.h"

namespace {

class DefeatAdviceTest : public PlayedGameTest {
protected:
    static constexpr const char* kPage = "Hud/Fail/Safe/";

    std::string Read(const char* line) {
        return Shown("Hud/Fail") ? At<Label>(std::string(kPage) + line).Text : "";
    }
    // From the first enemy of that name.
    static Vec3 WayFrom(const std::string& enemy) {
        Vec3 place = The<PlayerHumanoid>->Obj().Position(), way;
        AttackTargets::ForEach([&](const AttackTarget& target) {
            auto person = target.Obj().GetComponent<Humanoid>();
            if (person && person->ID == enemy) way = Normalized(place - person->Obj().Position());
        });
        return way;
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
    for (Case one : cases) {
        SCOPED_TRACE(one.Cause);
        StartLevel("21");
        const PlayerHumanoid& player = *The<PlayerHumanoid>;
        ASSERT_TRUE(Until(20, [&] { return player.Controlled->Cover()->InCover(); }));
        one.Hit.Value = 10'000;
        one.Hit.Direction = WayFrom("TinHat");
        player.HealthController->DamageInShelter = true;
        player.HealthController->OnDamage(one.Hit);
        ASSERT_TRUE(Until(10, [&] { return !Read("Cause").empty(); }));
        EXPECT_TRUE(Read("Cause").starts_with(one.Cause)) << Read("Cause");
        EXPECT_NE(Read("Advice").find(one.Advice), std::string::npos) << Read("Advice");
    }
}

TEST_F(DefeatAdviceTest, WhoNeverDuckedIsToldToDuck) {
    StartLevel("12");
    Person person(1);
    person.Hides = false;
    ASSERT_TRUE(Until(
        200, [&] { return !Read("Cause").empty(); }, &person));
    EXPECT_NE(Read("Advice").find("Duck once the ring turns red"), std::string::npos) << Read("Advice");
}

}  // namespace
