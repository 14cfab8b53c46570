// The list of achievements and what is claimed there.
#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/awards/AchievementView.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "tests/StartedGame.h"

namespace {

using Achievements::AchievementsSystem;
using GamePurchases::WalletManager;

TEST_F(StartedGameTest, ClaimableAwardsComeFirstAndPayOnceOrTwice) {
    Start();
    AchievementsSystem& system = *The<AchievementsSystem>;
    system.AddStat("Headshots", 10);
    system.AddStat("KillEnemy", 3);
    Content::SetFile("scenes/Menu.scene",
                     "+ Dialogs\n  UiRect\n  Canvas\n  PopupContainer\n+ Awards < ui/awards/awards\n");
    Scenes::LoadNow("Menu");
    Step(0.1);
    auto rows = World::FindAll<AchievementProgressView>();
    ASSERT_EQ(rows.size(), system.AchievementsList->Items.size());
    auto& first = *rows[0];
    EXPECT_EQ(first.ValueView->Text, "10/10");
    EXPECT_TRUE(first.ButtonReward->Obj().Active());
    EXPECT_FALSE(rows[1]->ButtonReward->Obj().Active());

    auto sums = [] {
        return The<WalletManager>->GetCount("money") + 1000 * The<WalletManager>->GetCount("gold");
    };
    int before = sums();
    first.RewardXBlock->EndVideoComplete.Invoke();  // he has watched the video
    int paid = sums() - before;
    EXPECT_GT(paid, 0);
    first.GetReawrds();
    EXPECT_EQ(sums() - before, paid);
    Step(0.5);
    EXPECT_EQ(World::FindAll<RewardsDialog>().size(), 1u);
    EXPECT_FALSE(World::FindAll<AchievementProgressView>()[0]->ButtonReward->Obj().Active());
    EXPECT_TRUE(World::FindAll<AchievementProgressView>().back()->RewardTakenMark->Active());
}

TEST_F(StartedGameTest, WhatIsNotClaimedKeepsItsBadgeAfterALook) {
    Start();
    The<AchievementsSystem>->AddStat("Headshots", 10);
    Content::SetFile("scenes/Menu.scene", "+ Awards < ui/awards/awards\n");
    Scenes::LoadNow("Menu");
    Step(0.1);
    SceneObject& page = *World::FindObject("Awards");
    page.SetActive(false);
    EXPECT_TRUE(The<AppNotifications>->IsActive("achievements"));
    page.SetActive(true);
    World::FindAll<AchievementProgressView>()[0]->GetReawrds();
    page.SetActive(false);
    EXPECT_FALSE(The<AppNotifications>->IsActive("achievements"));
}

}  // namespace
