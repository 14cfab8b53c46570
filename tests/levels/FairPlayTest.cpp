// The first levels are fair to a person who plays them with his fingers. One try is a test; tests/fairplay
// asks for many of them and counts.
#include <cstdlib>

#include "game/levels/campaign/LevelInfoSO.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/levels/PlayedGame.h"

namespace {

int Setting(const char* name, int usual) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : usual;
}

class FairPlayTest : public PlayedGameTest {
protected:
    struct Attempt {
        std::string Level;
        bool IsWon = false;
        double Seconds = 0;
        float Health = 0;  // the part that is left
    };

    Attempt PlayLevel(Person& person) {
        if (!UntilLevelRuns(&person)) return {};
        LevelManager& level = *LevelManager::Instance();
        double start = Time::Now;
        bool isOver = Until(
            600, [] { return State() == LevelManager::States::End; }, &person);
        const PlayerHealth& health = *level.GetPlayer()->HealthController;
        Attempt attempt{level.CurrentLevel->Name, isOver && health.IsAlive(), Time::Now - start,
                        health.GetHealth() / health.MaxHealth};
        Until(
            60, [] { return State() != LevelManager::States::End; }, &person);
        return attempt;
    }
};

TEST_F(FairPlayTest, APersonWinsTheFirstLevels) {
    constexpr int kMostTries = 20;
    int first = Setting("FAIR_FIRST", 1), runs = Setting("FAIR_RUNS", 1), levels = Setting("FAIR_LEVELS", 1);
    for (int seed = first; seed < first + runs; ++seed) {
        Start(Format("player{0}", seed), uint64_t(seed));
        Person person{uint64_t(seed)};
        int won = 0;
        for (int tries = 0; won < levels && tries < kMostTries; ++tries) {
            Attempt attempt = PlayLevel(person);
            ASSERT_NE(attempt.Level, "") << "no level began";
            won += attempt.IsWon;
            std::printf("%d,%s,%d,%.1f,%.2f\n", seed, attempt.Level.c_str(), attempt.IsWon, attempt.Seconds,
                        double(attempt.Health));
        }
        EXPECT_EQ(won, levels) << "after " << kMostTries << " tries, with seed " << seed;
    }
}

}  // namespace
