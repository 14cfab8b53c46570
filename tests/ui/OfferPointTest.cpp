// The map's place that sells an offer once its mission is won.
#include "game/core/save/AppDataStorage.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/conditions/SimpleCondition.h"
#include "game/ui/map/levels/OfferLevelMapPoint.h"
#include "game/ui/offers/ITimedOffer.h"
#include "game/ui/offers/OfferController.h"
#include "game/ui/offers/dialogs/SpecialOfferDialog.h"
#include "tests/StartedGame.h"

namespace {

// An offer under the test's control: IsOver ends it, the time left is a fixed text, and showing it
// only leaves the word "offer" for Heard.
class TimedOffer : public OfferController, public ITimedOffer {
    COMPONENT(TimedOffer, OfferController)
public:
    bool IsOver = false;
    bool IsAvailable() override { return !IsOver; }
    void ShowOffer() override { Hear("offer"); }
    std::string GetTimeLeft() const override { return "01:42:10"; }
};
DESCRIBE(TimedOffer) {}

TEST_F(GameTest, APlaceSellsItsOfferOnceItsMissionIsWon) {
    // A whole campaign in four small files, each naming the one before it: one town with one
    // mission of one level. One win is therefore enough to finish the mission.
    Content::SetFile("level.asset", "LevelInfoSO SceneName=Street");
    Content::SetFile("mission.asset", "MissionSO Key=side AllwaysActive=false Levels=[level]");
    Content::SetFile("town.asset", "LocationSO Key=town Missions=[{Mission=mission}]");
    Content::SetFile("campaign.asset", "LocationsDataSO Items=[{Location=town}]");
    // The service is given a pointer to this local, which has to live until the last call on the
    // service in this test.
    AppDataStorage storage{std::make_unique<PlayerPrefsDataStorage<AppData>>("user_data")};
    LocationsService::Init(Content::Find<LocationsDataSO>("campaign"), &storage);
    Place(R"(
        + Bag
          TimedOffer OfferKey=bag
        + Before
          SimpleCondition
        + Point
          UiRect
          CanvasGroup
          OfferLevelMapPoint Mission=mission OfferKey=bag ConditionActivator=Before:SimpleCondition Active=A Locked=B Selector=C
            ProgressRoot=D ProgressTextView=E
          + A
          + B
          + C
          + D
          + E
            UiRect
            Label
    )");
    auto& point = At<OfferLevelMapPoint>("Point");
    auto& group = At<CanvasGroup>("Point");
    // A reference to the label's own text, so the later checks read what it shows at that time.
    const std::string& text = At<Label>("Point/E").Text;
    point.Init();
    EXPECT_EQ(group.Alpha, 0);
    EXPECT_FALSE(LocationsService::IsMissionActive(point.Mission));
    // The mission isn't always active, so it waits for this condition. UpdateState is called by
    // hand to let the point take notice, and "0/1" then means none of its one level is won.
    At<SimpleCondition>("Before").Complete();
    point.UpdateState();
    EXPECT_TRUE(LocationsService::IsMissionActive(point.Mission));
    EXPECT_EQ(group.Alpha, 1);
    EXPECT_EQ(text, "0/1");
    // The place is visible but its mission isn't won, so a click must not show the offer yet.
    point.OnClick();
    EXPECT_EQ(Heard(), "");

    // From here on a frame is enough to bring the point up to date: the label changes from
    // progress to the offer's time.
    LocationsService::CompleteAndNextLevel(point.Mission);
    Frame();
    EXPECT_EQ(text, "01:42:10");
    point.OnClick();
    EXPECT_EQ(Heard(), "offer");
    At<TimedOffer>("Bag").IsOver = true;
    Frame();
    EXPECT_EQ(group.Alpha, 0);
    EXPECT_FALSE(group.Interactable);
    // OnClick is called directly, past the group that no longer takes input, so the point itself
    // has to refuse. The empty answer also relies on Heard having forgotten the "offer" read
    // above.
    point.OnClick();
    EXPECT_EQ(Heard(), "");
}

class ValleyTest : public StartedGameTest {};

TEST_F(ValleyTest, TheStarterBagLiesBesideTheSecondWellOnceThatIsFree) {
    Start();
    const auto& missions = LocationsService::GetLocationsData()->Items[0].Location->Missions;
    // Places the offers before the page, whose point refers to one of them, and returns the point
    // once the page has had time to start.
    auto open = [&] {
        Place("+ Offers < store/offers\n  AttentionController");
        Place(R"(
            + Alone
              UiRect
              Canvas
              UIScreenController FindActiveViewOnStart=true
              + Page < ui/menu/missions
        )");
        Step(0.5);
        return World::Find<OfferLevelMapPoint>();
    };
    EXPECT_EQ(open()->Obj().GetComponent<CanvasGroup>()->Alpha, 0);
    // Both are removed before the page is opened again, or the search could return the old point
    // instead of the new one.
    World::Destroy(*World::FindObject("Alone"));
    World::Destroy(*World::FindObject("Offers"));
    Step(0.1);
    for (int i : {0, 1}) LocationsService::CompleteAllMissionLevels(missions[size_t(i)].Mission);
    auto point = open();
    EXPECT_EQ(point->Obj().GetComponent<CanvasGroup>()->Alpha, 1);
    EXPECT_TRUE(point->ProgressTextView->Text.starts_with("4"));
    Ref<SpecialOfferDialog> first = World::Find<SpecialOfferDialog>();  // the offer shows itself once
    ASSERT_TRUE(first);
    first->OwnerPopup->Hide();
    Step(1);
    // No dialog may be left from the offer's own appearance, otherwise the last check would pass
    // without the click having done anything.
    ASSERT_FALSE(World::Find<SpecialOfferDialog>());
    point->Obj().GetComponent<Button>()->Click.Invoke();
    Step(1);
    EXPECT_TRUE(World::Find<SpecialOfferDialog>());
}

}  // namespace
