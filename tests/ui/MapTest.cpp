// The map as a player meets it, with each of the things that he may hold.
#include "engine/program/App.h"
#include "engine/storage/Preferences.h"
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/map/LocationsScreen.h"
#include "game/ui/offers/SpecialOfferDialog.h"
#include "game/ui/shop/NotEnoughtMoneyPopup.h"
#include "game/ui/store/StoreScreen.h"
#include "tests/levels/PlayedGame.h"

namespace {

const std::string kPage = "Screens/Safe/Pages/Missions/", kInfo = kPage + "LevelInfo/Popup/";
const std::string kKarrow = kPage + "Views/karrow(Clone)/", kTabs = "Screens/Safe/Tabs/";

enum Devices { Touch, Mouse, Gamepad };

class MapTest : public PlayedGameTest {
protected:
    void StartWith(const std::string& progress) {
        Preferences::Open(TestFolder() + "/player");
        Preferences::SetText("user_data", R"({"SchemaVersion": 1, "LocationsProgress": )" + progress + "}");
        Start("player");
        WaitForMenu();
    }
    void WaitForMenu(Devices device = Touch) {
        ASSERT_TRUE(Until(30, [] { return Scenes::ActiveName() == "MainMenu"; }));
        Wait(2);
        if (World::Find<SpecialOfferDialog>())
            Press("Dialogs/" + OpenDialog() + "/Window/Plate/Leave", device);
    }
    void Wait(double seconds) {
        Until(seconds, [] { return false; });
    }

    void Press(const std::string& path, Devices device = Touch) { Press(At<UiRect>(path), device); }
    void Press(UiRect& control, Devices device) {
        if (device == Gamepad) {
            PointWithGamepad(control);
            Key("Pad A");
        } else {
            Tap(control.ScreenBox().Centre(), device == Mouse ? kMouseLeft : 0);
        }
        Wait(0.5);
    }
    void Key(const char* name) {
        Input::Key(name, true);
        Frame();
        Input::Key(name, false);
        Frame();
    }
    // As a person does: toward it, and another way where that led him in a circle.
    void PointWithGamepad(UiRect& control) {
        std::vector<Vec2> seen;
        for (int i = 0; i < 20; ++i) {
            Vec2 from = Input::PointerPosition(), way = control.ScreenBox().Centre() - from;
            if (control.ScreenBox().Contains(from)) return;
            bool isCircle = std::find(seen.begin(), seen.end(), from) != seen.end();
            seen.push_back(from);
            if ((std::abs(way.x) > std::abs(way.y)) != isCircle) Key(way.x > 0 ? "Pad Right" : "Pad Left");
            else Key(way.y > 0 ? "Pad Up" : "Pad Down");
        }
        ADD_FAILURE() << control.Obj().Path() << " can't be reached";
    }

    void Play(Devices device) {
        Press(kInfo + "Play", device);
        if (!OpenDialog().empty()) Press("Dialogs/Risk(Clone)/Window/Plate/Leave", device);
    }
    void Win(const char* scene, Devices device) {
        ASSERT_TRUE(UntilLevelRuns());
        EXPECT_EQ(Scenes::ActiveName(), scene);
        LevelManager::Instance()->LevelEnd(true);
        ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
        Press(*AutoPlayerTargetRegistry::TryGet("win_screen_claim")->Obj().GetComponent<UiRect>(), device);
        Until(20, [] { return State() == LevelManager::States::None; });
    }

    std::string Text(const std::string& path) { return At<Label>(path).Text; }
    std::string OpenDialog() {
        SceneObject* dialogs = World::FindObject("Dialogs");
        if (!dialogs) return "";  // the menu is left already
        for (SceneObject* dialog : dialogs->Children())
            if (dialog->GetComponent<Zemko::UISystem::DialogPopup>()->ActiveView) return dialog->Name;
        return "";
    }
};

TEST_F(MapTest, FromAnEmptySaveAMissionIsChosenPlayedFinishedAndPlayedAgain) {
    for (Devices device : {Touch, Mouse, Gamepad}) {
        SCOPED_TRACE(device);
        std::string save = "player" + std::to_string(device);
        Start(save);
        Win("1 Tutorial", device);
        Win("2 Market", device);
        Start(save);
        WaitForMenu(device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Clinic");  // the player's next level
        Press(kKarrow + "second_well", device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "Matinee");
        Press(kKarrow + "first_well", device);
        Play(device);
        Win("3 Clinic", device);
        WaitForMenu(device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Dry Square");
        for (const char* time : {"first", "again"}) {
            SCOPED_TRACE(time);
            Play(device);
            Win("4 Desert", device);
            WaitForMenu(device);
            EXPECT_EQ(Text(kInfo + "Plate/Name"), "Matinee");
            EXPECT_NE(Text(kKarrow + "first_well/Progress/Text").find("∞"), std::string::npos);
            Press(kKarrow + "first_well", device);
            EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Dry Square");
        }
    }
}

TEST_F(MapTest, ATapOnAPlaceSelectsItsMission) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    Vec2 place = At<UiRect>(kKarrow + "lost_luggage").ScreenPosition();
    Tap(place + Vec2{30, -4});  // beside the pin
    Wait(0.5);
    EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Bus Yard");
    EXPECT_TRUE(Object("Valley/karrow/lost_luggage/Selected").Active());
    EXPECT_FALSE(Object("Valley/karrow/first_well/Selected").Active());
}

TEST_F(MapTest, WhoLacksGoldOrMoneyIsLedToIt) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    auto refuse = [&](const char* currency, const char* way) {
        At<NotEnoughtCurrencyDialogController>("Refusals").OnEvent(300, 100, currency);
        Wait(0.5);
        Press("Dialogs/Short(Clone)/Window/Plate/Ways/" + std::string(way));
    };
    refuse("gold", "Store");
    auto& store = At<VipStoreScreen>("Screens/Safe/Pages/Store");
    EXPECT_TRUE(store.Obj().Active());
    EXPECT_NEAR(store.GoldSectionHeader->ScreenBox().Max.y,
                store.Scroll->Obj().GetComponent<UiRect>()->ScreenBox().Max.y, 2);
    refuse("money", "Play");
    EXPECT_TRUE(Object("Screens/Safe/Pages/Missions").Active());
}

TEST_F(MapTest, BackClosesWhatLiesInFrontAndAsksAtLast) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    for (const char* back : {"Escape", "Pad B", "AC Back"}) {
        SCOPED_TRACE(back);
        Press(kTabs + "Equipment");
        Press("Screens/Safe/Pages/Equipment/Sections/Loadout/Left/Special");
        Press("Screens/Safe/TopBar/Options");
        EXPECT_EQ(OpenDialog(), "Options(Clone)");
        Key(back);
        Wait(0.5);
        EXPECT_EQ(OpenDialog(), "");
        EXPECT_TRUE(Object("Screens/Safe/Pages/Equipment/Sections/Weapons").Active());
        Key(back);
        Wait(0.5);
        EXPECT_TRUE(Object("Screens/Safe/Pages/Equipment/Sections/Loadout").Active());
        EXPECT_FALSE(Object("Screens/Safe/Pages/Equipment/Sections/Weapons").Active());
        Key(back);
        Wait(0.5);
        EXPECT_TRUE(Object("Screens/Safe/Pages/Missions").Active());
        Key(back);
        Wait(0.5);
        EXPECT_EQ(OpenDialog(), "CloseGame(Clone)");
        Key(back);
        Wait(0.5);
        EXPECT_EQ(OpenDialog(), "");
        EXPECT_FALSE(App::IsEnding());
    }
}

TEST_F(MapTest, ALocationThatIsWonOpensTheNextAndTheCameraFollows) {
    std::string karrow;
    for (auto [mission, levels] :
         {std::pair{"first_well", "true, true, true, true"}, std::pair{"second_well", "true, true, true"},
          std::pair{"lost_luggage", "true, true, true"}})
        karrow += Format(R"({"MissionKey": "{0}", "CompletedLevels": [{1}]}, )", mission, levels);
    StartWith(R"({"GlobalLevelIndex": 11, "Locations": [{"LocationKey": "karrow", "Missions": [)" + karrow +
              "{}]}]}");
    auto& page = At<LocationsScreen>("Screens/Safe/Pages/Missions");
    EXPECT_EQ(page.GetController->SelectedLocationIndex(), 1);
    EXPECT_TRUE(page.GetLocationViews()[1]->Obj().Active());
    EXPECT_EQ(OpenDialog(), "LocationOpen(Clone)");
    Key("Escape");
    Wait(0.5);
    float place = Object("Views/Valley/Rail").Position().x;
    Press(kPage + "Selector/Row/Toggle(Clone)");
    EXPECT_EQ(page.GetController->SelectedLocationIndex(), 0);
    EXPECT_NEAR(place - Object("Views/Valley/Rail").Position().x, 44, 0.5);
    EXPECT_EQ(Text(kInfo + "Plate/Number"), "LEVEL 1 OF 4");  // what is won can be played again
}

}  // namespace
