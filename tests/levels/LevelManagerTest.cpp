// A level's life: it starts, ends once and pays before any listener is called.
#include "game/core/events/GameEvents.h"
#include "game/levels/manager/LevelManager.h"
#include "tests/Support.h"

namespace {

// Takes a LevelManager through its start and end in a small scene. FakePay pays one reward, named
// after its object, and only for a win. The listeners write what they find into one string, which
// so shows both what was paid and which events were raised.
class FakePay : public Component, public IDynamicRewardModule {
    COMPONENT(FakePay, Component)
public:
    std::optional<std::vector<GameRewards::RewardData>> TryGetRewards(bool isWon) override {
        if (!isWon) return {};
        return std::vector<GameRewards::RewardData>{{.Name = Obj().Name}};
    }
};
DESCRIBE(FakePay) {}

class LevelManagerTest : public GameTest {};

TEST_F(LevelManagerTest, ItEndsOnceAndPaysBeforeItTells) {
    Place(R"(
        + Level
          LevelManager InitialRewardModules=[A A B]
          + A
            FakePay
          + B
            FakePay
    )");
    auto& level = At<LevelManager>("Level");
    std::string paid;
    GameEvents::WinLevel.Add(&level, [&](auto&&...) {
        for (auto& reward : level.GetDynamicRewards()) paid += reward.Name;
        level.LevelEnd(false);  // too late
    });
    GameEvents::FailLevel.Add(&level, [&](auto&&...) { paid += "lost"; });
    level.LevelEnd(true);  // not before it starts
    EXPECT_EQ(paid, "");
    level.LevelStart();
    level.LevelEnd(true);
    level.LevelEnd(false);
    // A stands twice among the modules but pays once. The rewards were there when the listener
    // asked, and neither call with false added "lost".
    EXPECT_EQ(paid, "AB");
    EXPECT_EQ(level.State(), LevelManager::States::End);
}

}  // namespace
