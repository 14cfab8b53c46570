// The dots on what is new, until the player has seen it.
#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"
#include "game/ui/notifications/AppNotificationBadgeView.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class BadgesTest : public UiTest {
protected:
    BadgesTest() { Place<AppNotifications>(); }
    bool IsLit(std::string_view dot) { return Object(dot).ActiveSelf(); }
};

TEST_F(BadgesTest, ADotIsLitFromBelowAndStaysForThisVisit) {
    The<AppNotifications>->Show(" New_Weapon/Main/Kiln ");
    Show(R"(
        + Tab
          UiRect
          AppNotificationBadgeView Paths=[new_weapon] Mark=Dot
          + Dot
        + Tile
          UiRect
          AppNotificationBadgeView Paths=[new_weapon/main/kiln] Mark=Dot HoldMarkUntilDisable=true
          + Dot
    )");
    EXPECT_TRUE(IsLit("Tab/Dot") && IsLit("Tile/Dot"));
    auto& tile = At<AppNotificationBadgeView>("Tile");
    tile.Hide();
    EXPECT_FALSE(IsLit("Tab/Dot"));
    EXPECT_TRUE(IsLit("Tile/Dot"));
    Object("Tile").SetActive(false);
    EXPECT_FALSE(IsLit("Tile/Dot"));
    Object("Tile").SetActive(true);
    The<AppNotifications>->Show("new_weapon/main/kiln");
    tile.Hide();
    tile.Hide();
    EXPECT_FALSE(IsLit("Tile/Dot"));
}

TEST_F(BadgesTest, OnlyWhatWasOnTheScreenIsSeen) {
    The<AppNotifications>->Show("charms");
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Row
            UiRect Dock=Bottom Position=[0 -50] Size=[100 40]
            AppNotificationBadgeView Paths=[charms] Mark=Dot
            AppNotificationsCleaner Bage=this DetectScreenContain=true
            + Dot
    )");
    Frames(3);
    EXPECT_TRUE(IsLit("Screen/Row/Dot")) << "it is below the edge";
    At<UiRect>("Screen/Row").Position.y = 50;
    Frames(3);
    EXPECT_FALSE(IsLit("Screen/Row/Dot"));
    The<AppNotifications>->Show("charms");
    Frames(3);
    EXPECT_FALSE(IsLit("Screen/Row/Dot")) << "he sees the new one too";
}

}  // namespace
