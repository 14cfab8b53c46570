/*
 * Builds the achievements page: a row for each achievement, sorted by state, with the row's
 * GetRewardsEvent tied to OnGetRewards. A claim in a row therefore comes back here, rebuilds the
 * whole list and opens the rewards dialog. Enabling the page rebuilds the list too, and disabling
 * it checks for awards that still wait.
 */
#include "game/ui/awards/AchievementsScreen.h"

#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

using Achievements::AchievementsSystem;

DESCRIBE(AchievementsScreen) {
    FIELDS(AchievementProgressViewTemplate, AchievementsRoot, RewardsDialogAsset, ClaimAllButton);
    NEEDS(AchievementProgressViewTemplate, AchievementsRoot, RewardsDialogAsset, ClaimAllButton);
    METHODS(RebuildAchievementsList, ClaimAll, HideTab);
}

// Sorting weight: 2 for a waiting award, 1 for an achievement not opened yet, 0 for one that is
// opened with nothing to take, which sinks to the end.
static int GetDataFactor(const Ref<Achievements::AchievementDataSO>& achievement) {
    return AchievementsSystem::CanTakeRewardG(achievement) ? 2 : achievement->IsOpened() ? 0 : 1;
}

void AchievementsScreen::RebuildAchievementsList() {
    RemoveEntries(_views);
    if (!The<AchievementsSystem>) return;  // the scene runs without the game's services
    // A copy, because the nulls are erased and the order changes, and the system's own list must
    // keep both.
    auto achievements = The<AchievementsSystem>->AchievementsList->Items;
    std::erase(achievements, nullptr);
    // Stable, so equal weights keep the system's order: 1, 2, 0, 2 becomes 2, 2, 1, 0 with both 2s
    // in their old sequence.
    std::stable_sort(achievements.begin(), achievements.end(),
                     [](const auto& a, const auto& b) { return GetDataFactor(a) > GetDataFactor(b); });
    for (const auto& achievement : achievements) {
        SceneObject& row = AchievementProgressViewTemplate->Instantiate(&AchievementsRoot->Obj());
        _views.push_back(row.GetComponent<AchievementProgressView>());
        _views.back()->SetData(achievement);
        _views.back()->GetRewardsEvent.Add(this, &AchievementsScreen::OnGetRewards);
    }
    // A single waiting award can be claimed in its own row, so the button needs at least two.
    ClaimAllButton->SetActive(std::ranges::count_if(achievements, AchievementsSystem::CanTakeRewardG) > 1);
}
// The list is rebuilt after each claim, so the next unclaimed award is at the front.
void AchievementsScreen::ClaimAll() {
    const auto& achievements = The<AchievementsSystem>->AchievementsList->Items;
    auto waiting = std::ranges::count_if(achievements, AchievementsSystem::CanTakeRewardG);
    // The front row is looked up again on each pass, since the claim replaces the contents of
    // _views through OnGetRewards.
    for (; waiting > 0; --waiting) _views.front()->GetReawrds();
}
// Opening the page clears the badge; awards that are still unclaimed light it again.
void AchievementsScreen::OnDisabled() {
    auto system = The<AchievementsSystem>;
    if (!system || !The<AppNotifications>) return;
    if (std::ranges::any_of(system->AchievementsList->Items, AchievementsSystem::CanTakeRewardG))
        The<AppNotifications>->Show("Achievements");
}
void AchievementsScreen::HideTab() {
    Obj().GetComponent<Zemko::TabMenu::TabContent>()->HideTab();
}
void AchievementsScreen::OnGetRewards(const AchievementView::Rewards& rewards) {
    // The rewards are a local of the GetReawrds call that raised the event, so they outlast the
    // removal of its row here.
    RebuildAchievementsList();
    RewardsDialog::ShowAsync(RewardsDialogAsset, rewards);
}
