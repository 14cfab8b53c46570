// A video may take up to ten seconds to open.
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/services/ads/SummaryReward.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/equipment/EquipmentScreen.h"
#include "game/ui/offers/dialogs/SpecialOfferDialog_VideoReward.h"
#include "platform/Service.h"
#include "platform/ServiceScript.h"
#include "platform/ads/IAppLovinMax.h"
#include "tests/ui/PlayedMenu.h"

namespace {

using Zemko::UISystem::DialogPopupBuilder;

// Four places that pay for a video go through the same course: the video is asked for and doesn't
// open, the player tries to leave, then the video comes after all and has to pay exactly what was
// promised. The last part lets the wait run out.
TEST_F(PlayedMenuTest, UntilAVideoOpensThePlayerCantLeaveWhatItPaysFor) {
    Start("player");
    ASSERT_TRUE(UntilLevelRuns());
    // Set between the two starts, so that the menu opens for a player who has come this far.
    LocationsService::SetGlobalLevelIndex(10);
    Start("player");
    WaitForMenu();
    // The count functions are plain pointers, so their lambdas can't capture anything; a static
    // can be used without that. It outlives the test, hence the reset before each run.
    static int found;
    found = 0;
    const std::string offer = "Dialogs/video_supplies(Clone)/Window/Plate/",
                      find = "Dialogs/Offer(Clone)/Window/Plate/",
                      award = "Screens/Safe/Pages/Awards/List/Rows/Award(Clone)/Claims/",
                      charms = "Screens/Safe/Pages/Equipment/Sections/Charms/";
    // The paths of the two buttons, by how much one video raises the count, how to read that count
    // and how to get to the place.
    struct {
        std::string video, leave;
        int pay;
        int (*count)();
        std::function<void()> open;
    } places[] = {
        {offer + "Watch", offer + "Leave", 2,
         [] { return The<PlayerEquipment>->GetItemCount("UsageItem_AIDKit"); },
         [] { DialogPopupBuilder::TryBuild("store/offers/video_supplies")->Show(); }},
        {find + "Watch", find + "Leave", 1, [] { return found; },
         [] {
             using Answers = IPlayerScreen::Answers;
             SpecialOfferDialog_VideoReward::Ask({Content::Find<Prefab>("moments/offer"), "case", nullptr},
                                                 [](Answers answer) { found += answer == Answers::Success; });
         }},
        {award + "Twice", award + "Claim", 120,
         [] { return The<GamePurchases::WalletManager>->GetCount("money"); },
         [this] {
             The<Achievements::AchievementsSystem>->AddStat("Headshots", 10);
             Press("Screens/Safe/Tabs/Awards");
         }},
        {charms + "Desk/Buy/Video", charms + "Leave", 1,
         [] { return SummaryReward::GetViewsCount("Charm_Token"); },
         [this] {
             Key("Escape");  // closes the list of rewards
             Wait(1);
             Press("Screens/Safe/Tabs/Equipment");
             World::Find<EquipmentScreen>()->ShowCharms(EquipmentSlots::Main);
             // The charms share their view class with other goods, so the right one is found by
             // its key.
             for (const auto& charm : World::FindAll<ShopItemView>())
                 if (charm->ItemData->Key == "Charm_Token") charm->OnClick();
         }},
    };
    auto& ads = platform::Service<platform::IAppLovinMax>::Get().Rewarded;
    for (auto& place : places) {
        place.open();
        Wait(4);
        // Read only once the place is open, so that nothing the opening itself gives is taken for
        // the reward.
        int before = place.count();
        // The request gets no answer from the script; the test raises the events itself further
        // down.
        platform::ServiceScript::Add("ads.show", "never");
        Press(place.video);
        EXPECT_TRUE(Shown((place.video + "/Wait").c_str())) << "no word that there is no other video";
        // Both ways out are tried, the button and the back key. Seven seconds later, still within
        // the ten, the place must be there.
        Press(place.leave);
        Key("Escape");
        Wait(7);
        EXPECT_TRUE(Shown(place.leave.c_str())) << place.video;
        // The order of a real video: it opens, grants the reward and closes. The place is paid
        // only if it is still listening.
        ads.Displayed.Raise({});
        ads.ReceivedReward.Raise("1 reward", {});
        ads.Hidden.Raise({});
        Wait(1);
        EXPECT_EQ(place.count(), before + place.pay) << place.video;
    }

    Wait(2);
    // The charms were the last place of the loop and are still open, so the video can be asked for
    // there again.
    platform::ServiceScript::Add("ads.show", "never");
    Press(charms + "Desk/Buy/Video");
    Wait(10);  // it never opens
    // The wait is over without a video, so this time the button has to work.
    Press(charms + "Leave");
    EXPECT_FALSE(Shown((charms + "Leave").c_str()));
}

}  // namespace
