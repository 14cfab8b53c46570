// Each page of the menu works without the menu.
#include "engine/ui/text/Label.h"
#include "tests/StartedGame.h"

namespace {

class MenuPagesTest : public StartedGameTest {};

// Every page gets a canvas and a screen controller of its own, and one label with real content
// proves that it was filled.
TEST_F(MenuPagesTest, APageStandsAlone) {
    Start();
    Place("+ Offers < store/offers");  // a place on the map sells one
    struct {
        const char *page, *place, *text;
    } cases[] = {{"ui/menu/missions", "LevelInfo/Popup/Plate/Name", "Bus Stop"},
                 {"ui/menu/base", "Cards/Tasks/Note", "0 of 6 done"},
                 {"ui/menu/equipment", "Sections/Loadout/Left/Main/Filled/Name", "Old Ticket"},
                 {"ui/menu/store", "List/Rows/Club/Name", "FRIENDS OF THE LINE"},
                 {"ui/awards/awards", "List/Rows/Award(Clone)/Name", "Free the First Well"}};
    for (auto& [page, place, text] : cases) {
        SceneObject& screen = Place(Format(
            "+ Alone\n  UiRect\n  Canvas\n  UIScreenController FindActiveViewOnStart=true\n  + Page < {0}",
            page));
        Step(0.5);
        EXPECT_EQ(At<Label>(std::string("Alone/Page/") + place).Text, text);
        // The next page is looked up under the same name "Alone", so this one has to be gone
        // first.
        World::Destroy(screen);
        Step(0.1);
    }
    // Checked after the last page is destroyed, so faults while closing count too.
    EXPECT_EQ(Faults(), std::vector<std::string>());
}

}  // namespace
