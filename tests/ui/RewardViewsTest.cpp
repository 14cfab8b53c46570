// Rewards as tiles and cards, and the dialog that shows them.
#include "engine/core/text/Utf8.h"
#include "game/ui/dialogs/PopupContainer.h"
#include "game/ui/results/EarnedRewardView.h"
#include "game/ui/rewards/RewardCardView.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "tests/engine/ui/UiTest.h"

namespace {

using GameRewards::RewardData;
using GameRewards::RewardItemView;

class RewardViewsTest : public UiTest {};

TEST_F(RewardViewsTest, ATileNamesThePurposeACardTheThing) {
    // The card has no labels of its own and writes into those of the tile. The tile must therefore
    // be checked before the card gets its data.
    Place(R"(
        + Tile
          UiRect
          RewardItemView NameView=Name CountView=Count IconView=Icon
          + Name
            UiRect
            Label
          + Count
            UiRect
            Label
          + Icon
            UiRect
            Image
        + Card
          UiRect
          RewardCardView NameView=/Tile/Name TypeName=/Tile/Count IconView=/Tile/Icon
    )");
    RewardData reward{.Name = "Kettle", .Description = "Чай и brûlé", .Purpose = "LEVEL PAY"};
    At<RewardItemView>("Tile").SetData(reward);
    EXPECT_EQ(At<Label>("Tile/Name").Text, "LEVEL PAY");
    // A reward without a count leaves the label empty instead of showing a zero.
    EXPECT_EQ(At<Label>("Tile/Count").Text, "");
    reward.Count = 1200;
    At<RewardItemView>("Tile").SetData(reward);
    EXPECT_EQ(At<Label>("Tile/Count").Text, "1 200");
    At<RewardCardView>("Card").SetData(reward);
    EXPECT_EQ(At<Label>("Tile/Name").Text, "KETTLE");
    // Capitals must also work beyond plain Latin letters, so the text mixes Cyrillic with accented
    // ones.
    EXPECT_EQ(At<Label>("Tile/Count").Text, "ЧАЙ И BRÛLÉ");
}

TEST_F(RewardViewsTest, ASumCountsUpAndADoubledOneShowsTheDouble) {
    Place("+ Row\n  UiRect\n  Canvas\n  + Sum < hud/earned\n  + Prize < hud/earned");
    auto& sum = At<EarnedRewardView>("Row/Sum");
    auto& prize = At<EarnedRewardView>("Row/Prize");
    // Only the sum may increase; the prize lacks CanIncrease, and that decides below who is
    // doubled.
    sum.SetData({.Purpose = "10 KILL", .CanIncrease = true, .Count = 40});
    prize.SetData({.Purpose = "1 HEADSHOT", .Count = 2});
    EXPECT_EQ(sum.NameView->Text + ", " + prize.NameView->Text, "10 guards, 1 headshot");
    // After 15 frames the number must be on its way, strictly between 0 and 40, and 60 frames
    // later it has arrived.
    Frames(15);
    EXPECT_GT(sum.Shown(), 0);
    EXPECT_LT(sum.Shown(), 40);
    Frames(60);
    EXPECT_EQ(sum.CountView->Text + prize.CountView->Text, "+40+2");
    // 40 becomes 80 and shows its mark of doubling, while the prize keeps its 2 and shows none.
    sum.Multiply(2);
    prize.Multiply(2);
    Frames(60);
    EXPECT_EQ(sum.CountView->Text + prize.CountView->Text, "+80+2");
    EXPECT_TRUE(sum.DoubledView->Active());
    EXPECT_FALSE(prize.DoubledView->Active());
}

TEST_F(RewardViewsTest, TheDialogShowsItsRewardsAndGoesWhenTheyAreClaimed) {
    Place("+ Dialogs\n  UiRect\n  Canvas\n  PopupContainer");
    Ref<Prefab> asset = Content::Find<Prefab>("ui/dialogs/rewards");
    RewardsDialog::Show(asset, {{.Purpose = "A", .Count = 1}, {.Purpose = "B", .Count = 2}});
    auto dialog = World::Find<RewardsDialog>();
    ASSERT_TRUE(dialog);
    // Show has already handed over the rewards, so a second Init must change nothing: the tiles
    // below read "AB", without the "C".
    dialog->Init({{.Purpose = "C"}});  // too late
    Frames(5);
    EXPECT_TRUE(World::FindAll<RewardItemView>().empty()) << "a moment of suspense";
    Frames(30);
    std::string shown;
    for (const auto& view : World::FindAll<RewardItemView>()) shown += view->NameView->Text;
    EXPECT_EQ(shown, "AB");
    dialog->ClaimEvent.Add(&witness, [] { Hear("claimed"); });
    Tap(Middle("Dialogs/Rewards(Clone)/Window/Plate/Go"));
    Frames(30);
    EXPECT_EQ(Heard(), "claimed");
    // The reference turns empty when the dialog is destroyed, so this checks that it is gone and
    // not merely hidden.
    EXPECT_FALSE(dialog);
}

TEST_F(RewardViewsTest, ALongRowCanBeScrolledBack) {
    Ui::SetScreen({1366, 768}, 160);  // here its end isn't on a whole pixel
    Place("+ Dialogs\n  UiRect\n  Canvas\n  CanvasScaler Mode=FitWhole\n  PopupContainer");
    // Six empty rewards are enough to make the row longer than its window.
    RewardsDialog::Show(Content::Find<Prefab>("ui/dialogs/rewards"), std::vector<RewardData>(6));
    Frames(120);
    auto row = World::Find<ScrollView>();
    EXPECT_GT(row->Normalised().x, 0.99f);
    // The row has moved to its end by itself. Once the player scrolls back, it must stay there for
    // the next frames and not be pulled to the end again, even where rounding keeps it from lying
    // exactly on the end.
    row->SetNormalised(0, 0);
    Frames(5);
    EXPECT_LT(row->Normalised().x, 0.01f);
}

}  // namespace
