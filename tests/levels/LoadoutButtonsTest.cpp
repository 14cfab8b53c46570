// Each button of the loadout puts the item that it shows into the player's hands.
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Presses the keys 4, 3 and 1 in turn once the player is in cover, and compares the name of the
// weapon that he holds after each change with the expected one.
class LoadoutButtonsTest : public PlayedGameTest {
protected:
    Humanoid& Player() { return *The<LevelManager>->Player; }
    bool HandsFree() {
        return Player().EquipController->CanSwitch() && !Player().EquipController->SwapAction;
    }

    std::string HeldAfter(const char* key) {
        Input::Key(key, true);
        // The key needs a frame while it is down and another after it, so that the swap has begun
        // before HandsFree is asked. Else the weapon held before would be taken for the answer.
        Frame();
        Input::Key(key, false);
        Frame();
        if (!Until(4, [&] { return HandsFree(); })) return "he never holds it";
        auto held = Player().EquipController->SelectedWeapon();
        return held ? held->Obj().Name : "nothing";
    }
};

TEST_F(LoadoutButtonsTest, TakeWhatTheyShow) {
    StartLevel("2");
    ASSERT_TRUE(Until(20, [&] { return Player().Cover()->InCover() && HandsFree(); }));
    EXPECT_EQ(HeldAfter("4"), "LoudCan(Clone)");
    EXPECT_EQ(HeldAfter("3"), "TicketStub(Clone)");
    EXPECT_EQ(HeldAfter("1"), "SewingKit(Clone)");
}

}  // namespace
