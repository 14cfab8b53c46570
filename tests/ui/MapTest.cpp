// The map as a player uses it, with every kind of device.
#include "engine/program/App.h"
#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"
#include "game/ui/map/locations/LocationsScreen.h"
#include "game/ui/store/NotEnoughtCurrencyDialogController.h"
#include "game/ui/store/StoreScreen.h"
#include "platform/web/WebPage.h"
#include "tests/ui/PlayedMenu.h"

namespace {

// The two longer paths are built from kPage, so it has to stay declared ahead of them: these
// strings are initialised in the order in which they are written.
const std::string kPage = "Screens/Safe/Pages/Missions/", kInfo = kPage + "LevelInfo/Popup/";
const std::string kKarrow = kPage + "Views/karrow(Clone)/", kTabs = "Screens/Safe/Tabs/";

// Tests either play up to a state from an empty save or jump to it with StartWith. Controls are
// found by their path in the scene, so renaming an object there breaks the tests that press or
// read it.
class MapTest : public PlayedMenuTest {
protected:
    // The progress is pasted unchecked as the value of LocationsProgress, so it must be a complete
    // JSON object. It is written before Start, under the same name "player" that Start is given,
    // so that the game begins from it.
    void StartWith(const std::string& progress) {
        Preferences::Open(TestFolder() + "/player");
        Preferences::SetText("user_data", R"({"SchemaVersion": 1, "LocationsProgress": )" + progress + "}");
        Start("player");
        WaitForMenu();
    }
    // Ends on the way into the level, whether or not the risk warning comes up. An open dialog is
    // taken to be that warning, and its Leave button goes on to the level. If the menu is left
    // already, OpenDialog gives "" and nothing more is pressed.
    void Play(Devices device) {
        Press(kInfo + "Play", device);
        if (!OpenDialog().empty()) Press("Dialogs/Risk(Clone)/Window/Plate/Leave", device);
    }
    std::string Text(const std::string& path) { return At<Label>(path).Text; }
};

TEST_F(MapTest, FromAnEmptySaveAMissionIsChosenPlayedFinishedAndPlayedAgain) {
    for (Devices device : {Touch, Mouse, Gamepad}) {
        SCOPED_TRACE(device);
        // The device's number goes into the save's name, so that no device inherits the progress
        // of the one before.
        std::string save = "player" + std::to_string(device);
        Start(save);
        Win("1 Tutorial", device);
        Win("2 Market", device);
        // The second start under the same name has to find the two won levels in the save, or the
        // map wouldn't offer the third one.
        Start(save);
        WaitForMenu(device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Clinic");  // the player's next level
        Press(kKarrow + "second_well", device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "Matinee");
        // Goes back to the first place, because Play enters the mission that is selected and Win
        // below expects the scene "3 Clinic".
        Press(kKarrow + "first_well", device);
        Play(device);
        Win("3 Clinic", device);
        WaitForMenu(device);
        EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Dry Square");
        // The first round wins the level as the next one of the campaign, the second replays it.
        // The press on first_well at the end of the round selects the level again for the replay.
        for (const char* time : {"first", "again"}) {
            SCOPED_TRACE(time);
            SceneObject* prize = World::FindObject(kInfo + "Plate/Prize");
            // Comparing with a std::string compares the letters; two plain literals would be
            // compared by address. A prize that isn't found counts as not shown, so the replay
            // passes either way, but the first round needs it there and active.
            EXPECT_EQ(prize && prize->Active(), time == std::string("first")) << "it is won once";
            Play(device);
            Win("4 Desert", device);
            WaitForMenu(device);
            EXPECT_TRUE(World::FindObject(kTabs + "Awards/New")->Active()) << "a reward waits";
            // After the win the map moves on by itself to the next place, also after the replay.
            // That is why first_well has to be pressed again.
            EXPECT_EQ(Text(kInfo + "Plate/Name"), "Matinee");
            EXPECT_NE(Text(kKarrow + "first_well/Progress/Text").find("∞"), std::string::npos);
            Press(kKarrow + "first_well", device);
            EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Dry Square");
        }
    }
}

TEST_F(MapTest, ATapOnAPlaceSelectsItsMission) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    // The tap goes to a point of the screen, 30 to the side and 4 down the y axis from the place's
    // own position, so the area around the pin must react too. Press would aim at the control
    // itself.
    Vec2 place = At<UiRect>(kKarrow + "lost_luggage").ScreenPosition();
    Tap(place + Vec2{30, -4});  // beside the pin
    Wait(0.5);
    EXPECT_EQ(Text(kInfo + "Plate/Name"), "The Bus Yard");
    EXPECT_TRUE(Object("Valley/karrow/lost_luggage/Selected").Active());
    EXPECT_FALSE(Object("Valley/karrow/first_well/Selected").Active());
}

TEST_F(MapTest, WhoLacksGoldOrMoneyIsLedToIt) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    // Opens the options first, so that the refusal arrives while another dialog is up. The empty
    // name at the end then shows that the chosen way closed both of them.
    auto refuse = [&](const char* currency, const char* way) {
        Press("Screens/Safe/TopBar/Options");
        At<NotEnoughtCurrencyDialogController>("Refusals").OnEvent(300, 100, currency);
        Wait(0.5);
        Press("Dialogs/Short(Clone)/Window/Plate/Ways/" + std::string(way));
        EXPECT_EQ(OpenDialog(), "");
    };
    refuse("gold", "Store");
    auto& store = At<VipStoreScreen>("Screens/Safe/Pages/Store");
    EXPECT_TRUE(store.Obj().Active());
    // Being on the store page isn't enough: the list must also be scrolled until the header of the
    // gold section lies at the edge of the visible area, within 2 units.
    EXPECT_NEAR(store.GoldSectionHeader->ScreenBox().Max.y,
                store.Scroll->Obj().GetComponent<UiRect>()->ScreenBox().Max.y, 2);
    // This starts on the store page, where the refusal for gold has led, so the missions page has
    // to be brought back by the press on Play.
    refuse("money", "Play");
    EXPECT_TRUE(Object("Screens/Safe/Pages/Missions").Active());
}

// The player wears the best that the level advises, and a new gun only helps those without a good one.
TEST_F(MapTest, WhereNothingOnSaleHelpsHeIsToldToImproveWhatHeHas) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    PlayerEquipment& equipment = *The<PlayerEquipment>;
    for (auto [key, type] : {std::pair{"Outfit_QuarryHelmet", OutfitTypes::Headgear},
                             std::pair{"Outfit_PlateApron", OutfitTypes::BodyArmor},
                             std::pair{"Outfit_CanvasChaps", OutfitTypes::Pants},
                             std::pair{"Outfit_SpikeBoots", OutfitTypes::Boots}})
        equipment.SetOutfit(key, type);
    auto level = Content::Find<LevelInfoSO>("campaign/stonelap/25_the_drill");
    // With the AKM a better gun is still worth buying, so Improve stays hidden and some other item
    // is opened. With the Millwheel nothing new helps, and the advice falls on the apron that he
    // already wears.
    for (bool isArmed : {false, true}) {
        SCOPED_TRACE(isArmed);
        equipment.SetItemToSlot(isArmed ? "Weapon_Millwheel" : "Weapon_AKM", EquipmentSlots::Main);
        auto dialog = Zemko::UISystem::DialogPopupBuilder::TryBuild("ui/map/risk");
        ASSERT_TRUE(dialog);
        auto& warning = *dialog->Obj().GetComponent<UpgradeOrRiskDialog>();
        warning.SetData({Content::Find<LevelDifficultyConfigSO>("campaign/difficulty"),
                         {.DifficultyType = LevelDifficultyConfigSO::DifficultyTypes::Defense},
                         level,
                         &equipment,
                         level->UpgradeRecommendation});
        EXPECT_EQ(Object("Dialogs/Risk(Clone)/Window/Plate/Content/Improve").ActiveSelf(), isArmed);
        // Declared inside the loop, so it is empty again in the second round, and the assertion
        // below proves that this very click raised the event.
        Ref<ItemDataSO> opened;
        warning.UpgradeRequested.Add(&warning, [&](Ref<ItemDataSO> item) { opened = item; });
        warning.EquipClick();
        ASSERT_TRUE(opened);
        // Compares two truths and so checks both rounds: the armed player must be sent to the
        // apron, the other one to anything else.
        EXPECT_EQ(opened->Key == "Outfit_PlateApron", isArmed);
        // The next round looks its dialog up by the same path, so this one must be gone by then.
        World::Destroy(dialog->Obj());
        Frame();
    }
}

// The player is several steps behind, so that one better thing makes the level no easier.
TEST_F(MapTest, TheWarningSaysHowMuchIsStillMissing) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    auto level = Content::Find<LevelInfoSO>("campaign/stonelap/25_the_drill");
    auto table = Content::Find<LevelDifficultyConfigSO>("campaign/difficulty");
    // Both sides are checked for the same promise: MissingForEasier is the smallest gain that
    // lowers the difficulty by a step.
    for (auto side : {GearAdvice::Sides::Offense, GearAdvice::Sides::Defense}) {
        SCOPED_TRACE(int(side));
        GearAdvice::Context context{
            table, {.DifficultyType = side}, level, The<PlayerEquipment>, level->UpgradeRecommendation};
        GearAdvice advice(context);
        // The missing amount is counted from the gear as it would be after the advised upgrade,
        // not from what the player wears now.
        const EquipmentLoadoutState& after = advice.Recommendation.AfterUpgrade;
        auto value = [](const auto& item) { return float(GearAdvice::ValueOf(item)); };
        float health =
            value(after.HeadItem) + value(after.VestItem) + value(after.PantsItem) + value(after.BootsItem);
        // Works out the difficulty again from the level's numbers, apart from the advice's own
        // sum. For defense it is needed health over owned health: with 300 needed and 100 owned,
        // 50 more turns 3.0 into 2.0. The casts keep the division from dropping the fraction.
        auto rateWith = [&](int more) {
            if (side == GearAdvice::Sides::Defense)
                return table->GetDifficultyIndex(float(level->RecommendHealth) / (health + float(more)),
                                                 side);
            // The extra points go to the special weapon alone, so they count only by its share.
            // With 50 at 0.5 and 30 at 0.25 the damage is 32.5, and 10 more points make it 35, not
            // 42.5.
            float damage = value(after.MainWeapon) * level->MainLevelRealization +
                           (value(after.SpecialWeapon) + float(more)) * level->SpecialLevelRealization;
            return table->GetDifficultyIndex(float(level->TotalEnemyHealth) / damage, side);
        };
        // One point less must still give 4 and the exact amount 3. Too large an answer fails the
        // first check, too small a one the second.
        EXPECT_EQ(rateWith(advice.MissingForEasier() - 1), 4);
        EXPECT_EQ(rateWith(advice.MissingForEasier()), 3);

        auto dialog = Zemko::UISystem::DialogPopupBuilder::TryBuild("ui/map/risk");
        auto& warning = *dialog->Obj().GetComponent<UpgradeOrRiskDialog>();
        warning.SetData(context);
        auto& panel = side == GearAdvice::Sides::Offense ? warning.DamageStateView : warning.HealthStateView;
        EXPECT_NE(panel.StillMissing->Text.find("RISKY"), std::string::npos);
        World::Destroy(dialog->Obj());
        Frame();
    }
}

TEST_F(MapTest, BackClosesWhatLiesInFrontAndAsksAtLast) {
    StartWith(R"({"GlobalLevelIndex": 5})");
    // Four layers are opened, from the equipment page to the web page over the options, and each
    // key must take them away one at a time from the front. The round ends on the missions page
    // with no dialog, which is where the next key can start from.
    for (const char* back : {"Escape", "Pad B", "AC Back"}) {
        SCOPED_TRACE(back);
        Press(kTabs + "Equipment");
        Press("Screens/Safe/Pages/Equipment/Sections/Loadout/Left/Special");
        Press("Screens/Safe/TopBar/Options");
        Press("Dialogs/Options(Clone)/Window/Plate/Content/Links/Policy");
        EXPECT_TRUE(World::Find<platform::WebPage>());
        Key(back);
        Wait(0.5);
        EXPECT_FALSE(World::Find<platform::WebPage>());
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
        // Nothing is left to go back from, so this press asks about leaving the game. The one
        // after it closes the question and must not end the program.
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
    // Measured while the second location is selected, for comparison after the switch to the
    // first: x must fall by 44, give or take 0.5. The news dialog is closed before that, so that
    // the selector can be pressed.
    float place = Object("Views/Valley/Rail").Position().x;
    Press(kPage + "Selector/Row/Toggle(Clone)");
    EXPECT_EQ(page.GetController->SelectedLocationIndex(), 0);
    EXPECT_NEAR(place - Object("Views/Valley/Rail").Position().x, 44, 0.5);
    EXPECT_EQ(Text(kInfo + "Plate/Number"), "LEVEL 1 OF 4");  // what is won can be played again
}

}  // namespace
