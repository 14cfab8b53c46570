// What the last page of a level pays.
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/economy/store/IAPManager.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/ui/results/WinScreen.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Ends a level, presses a button on the page that follows and compares the player's money before
// and after. What a kill pays is learnt from a lost round, and the sums expected later build on
// it. The rounds of a test depend on their order, as only the first win offers to double the pay.
class LevelPayTest : public PlayedGameTest {
protected:
    static int Money() { return The<GamePurchases::WalletManager>->GetCount("money"); }

    // The level is worth 25, and one kill is paid on top of it. Returns what the player gets once the page's
    // control is pressed.
    int PaidFor(bool isWon, const char* control) {
        LevelManager& level = *The<LevelManager>;
        level.CurrentLevel->RewardItems.front().Count = 25;
        GameEvents::ActorDead.Raise({});
        // Read before the level ends, so that money paid at the end counts as well as money paid
        // by the button.
        int before = Money();
        level.LevelEnd(isWon);
        SceneObject* button = nullptr;
        // No expected sum is -1, so a page that never comes fails the comparison.
        if (!Until(20, [&] { return (button = Shown(control)); })) return -1;
        Until(1, [] { return false; });
        Tap(button->GetComponent<UiRect>()->ScreenBox().Centre());
        Until(0.2, [] { return false; });
        return Money() - before;
    }
};

TEST_F(LevelPayTest, TheFirstWinIsDoubledForNothingAndMembersGetMore) {
    StartLevel("5");
    int fallen = PaidFor(false, "Hud/Fail/Safe/Controls/Again");
    ASSERT_GT(fallen, 0);
    StartLevel("5");
    EXPECT_EQ(PaidFor(true, "Hud/Win/Safe/Controls/Double"), 2 * (25 + fallen));
    StartLevel("5");
    EXPECT_EQ(PaidFor(true, "Hud/Win/Safe/Controls/Claim"), 25 + fallen);
    EXPECT_FALSE(Shown("Hud/Win/Safe/Controls/Double")) << "it is a gift for the first time";
    StartLevel("5");
    The<Zemko::PurchasesSystem::IAP::IAPManager>->BuyProduct("vip_club_1");
    Until(1, [] { return false; });
    // 25 * 1.3 is 32.5, and the fraction is dropped. The pay for the kill isn't raised.
    EXPECT_EQ(PaidFor(true, "Hud/Win/Safe/Controls/Claim"), 32 + fallen)
        << "30 percent more for the level itself";
}

TEST_F(LevelPayTest, OnePressOfAKeyClaims) {
    // Double has to come first: it is offered for the first win only, and the second round then
    // finds Claim.
    for (const char* claims : {"Hud/Win/Safe/Controls/Double", "Hud/Win/Safe/Controls/Claim"}) {
        StartLevel("5");
        int before = Money();
        The<LevelManager>->LevelEnd(true);
        ASSERT_TRUE(Until(20, [&] { return Shown(claims); }));
        Until(1, [] { return false; });
        Input::Hover(Ui::Screen * 0.5f);
        for (bool isDown : {true, false}) {
            Input::Key("Return", isDown);
            Until(0.1, [] { return false; });
        }
        EXPECT_GT(Money(), before) << claims;
    }
    EXPECT_FALSE(WinScreen::IsFreeRewardExists()) << "the first press took the gift";
}

}  // namespace
