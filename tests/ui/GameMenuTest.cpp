// The way out of a level.
#include "game/ui/hud/GameMenu.h"

#include "game/levels/manager/LevelManager.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class GameMenuTest : public UiTest {};

TEST_F(GameMenuTest, ItPausesWhileItAsksAndOnlyThen) {
    Ui::SetScreen({1280, 720}, 160);
    Show(R"(
        + Screen
          UiRect
          Canvas
          CanvasScaler Reference=[1920 1080]
          + Menu
            UiRect
            GameMenu LeaveLevelDialog=hud/leave GamepadLostDialog=hud/gamepad_lost
          + Dialogs
            UiRect Dock=Fill
            Canvas
            PopupContainer
        + Level
          LevelManager
    )");
    Frames(2);
    auto& menu = At<GameMenu>("Screen/Menu");
    menu.HomeClick();
    menu.HomeClick();
    Frames(40);
    SceneObject& dialogs = Object("Screen/Dialogs");
    ASSERT_EQ(dialogs.Children().size(), 1u);
    EXPECT_TRUE(GameTime::IsPaused());
    Vec2 stay = dialogs.FindBelow("Go")->GetComponent<UiRect>()->ScreenBox().Centre();
    Tap(stay);
    Frames(40);
    EXPECT_FALSE(GameTime::IsPaused());
    EXPECT_EQ(dialogs.Children().size(), 0u);

    Input::Key("Pad X", true);
    Input::LoseGamepad();
    Frames(40);
    EXPECT_TRUE(GameTime::IsPaused());
    Input::Key("Return", true);
    Input::Key("Return", false);
    Frames(40);
    EXPECT_FALSE(GameTime::IsPaused());

    At<LevelManager>("Level").LevelStart();
    menu.HomeClick();
    At<LevelManager>("Level").LevelEnd(true);  // while the dialog is on its way
    Frames(40);
    EXPECT_FALSE(GameTime::IsPaused());
    menu.HomeClick();
    Frames(40);
    EXPECT_EQ(dialogs.Children().size(), 0u) << "he would lose what he has won";
}

}  // namespace
