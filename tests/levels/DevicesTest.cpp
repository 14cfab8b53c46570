// The game can be played with every kind of device, from the first page on.
#include "game/characters/Humanoid.h"
#include "game/core/Services.h"
#include "platform/device/Device.h"
#include "tests/levels/PlayedGame.h"

namespace {

class DevicesTest : public PlayedGameTest {
protected:
    // The simulated person plays as well as a real one, and may lose a level now and then.
    void WinTheFirstLevels(Devices device) {
        constexpr int kTries = 8;
        Start("player");
        platform::Device::Get().IsAttended = true;  // pages wait for the player's answer
        Person person(1, device);
        std::vector<std::string> won;
        for (int i = 0; i < kTries && won.size() < 3; ++i) {
            ASSERT_TRUE(UntilLevelRuns(&person)) << won.size() << " levels are won";
            auto isOver = [] { return State() == LevelManager::States::End; };
            ASSERT_TRUE(Until(400, isOver, &person)) << Scenes::ActiveName() << " doesn't end";
            if (The<LevelManager>->Player->IsAlive()) won.push_back(Scenes::ActiveName());
            ASSERT_TRUE(Until(
                60, [&] { return !isOver(); }, &person))
                << "no way leads on";
        }
        EXPECT_EQ(won, (std::vector<std::string>{"1 Tutorial", "2 Market", "3 Clinic"}));
    }
};

TEST_F(DevicesTest, TouchWinsTheFirstLevels) {
    WinTheFirstLevels(Touch);
}
TEST_F(DevicesTest, MouseAndKeysWinTheFirstLevels) {
    WinTheFirstLevels(Mouse);
}
TEST_F(DevicesTest, AGamepadWinsTheFirstLevels) {
    WinTheFirstLevels(Gamepad);
}

}  // namespace
