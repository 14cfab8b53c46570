// The bar over something that can be hurt, and the player's own.
#include "game/ui/hud/player/HealtbarView.h"
#include "game/ui/hud/player/PlayerHealthUI.h"
#include "game/weapons/breakables/Destructible.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class HealthBarTest : public UiTest {};

TEST_F(HealthBarTest, ItComesWithTheFirstWoundAndShowsWhatAHitTook) {
    Show(R"(
        + Gate
          Destructible
        + Bar
          UiRect
          CanvasGroup
          CanvasGroupFader Target=this ObjectActiveControl=false
          HealtbarView IHealthTarget=Gate Fader=this BarMain=Main BarDelayed=Taken
          + Main
            UiRect
            Image
          + Taken
            UiRect
            Image
    )");
    Step(0.1);
    auto& view = At<HealtbarView>("Bar");
    auto hit = [&](float damage) { At<Destructible>("Gate").OnDamage({.Value = damage}); };
    EXPECT_FALSE(view.Fader->IsShowed);
    hit(50);
    EXPECT_TRUE(view.Fader->IsShowed);
    EXPECT_FLOAT_EQ(view.BarDelayed->Fill, 0.5f);
    Step(2);
    hit(25);
    Step(0.9);
    EXPECT_FLOAT_EQ(view.BarMain->Fill, 0.25f);
    EXPECT_FLOAT_EQ(view.BarDelayed->Fill, 0.5f);
    Step(0.8);
    EXPECT_LT(view.BarDelayed->Fill, 0.45f);
    EXPECT_GT(view.BarDelayed->Fill, 0.25f);
    Step(1);
    EXPECT_FALSE(view.BarDelayed->EnabledSelf());
    hit(25);
    Step(0.1);
    EXPECT_FALSE(view.Fader->IsShowed) << "it is broken";
}

// A scene hides the bar, and the level ends at the same moment.
TEST_F(HealthBarTest, ThePlayersOneIsNotSeenOnceMoreWhenItIsHiddenTwice) {
    Show(R"(
        + Health
          UiRect
          CanvasGroup
          CanvasGroupFader Target=this ObjectActiveControl=false
          PlayerHealthUI ViewFader=this
    )");
    auto& health = At<PlayerHealthUI>("Health");
    const CanvasGroup& group = At<CanvasGroup>("Health");
    health.Hide();
    Step(0.5);
    EXPECT_EQ(group.Alpha, 0);
    health.Hide();
    EXPECT_EQ(group.Alpha, 0);
    health.Show();
    Step(0.5);
    health.Show();
    EXPECT_EQ(group.Alpha, 1);
}

}  // namespace
