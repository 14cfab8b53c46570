/*
 * Finds the achievement whose StatKey is "Mission_" plus the mission's key and shows its reward.
 * With IsWon set the view fills itself when enabled; otherwise its owner calls Show for a mission.
 */
#include "game/ui/map/MissionPrizeView.h"

#include "game/app/config/GameConfig.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/levels/campaign/MissionController.h"

DESCRIBE(MissionPrizeView) {
    FIELDS(Content, MoneyView, GoldView, IsWon);
    NEEDS(Content, MoneyView, GoldView);
}

void MissionPrizeView::OnEnabled() {
    if (IsWon && MissionController::Selected) Show(*MissionController::Selected);
}

void MissionPrizeView::Show(const MissionSO& mission) {
    using Achievements::AchievementsSystem;
    // Hidden first, so that a return below doesn't leave the prize of an earlier mission on
    // screen.
    Content->SetActive(false);
    if (!The<AchievementsSystem>) return;  // the scene runs without the game's services
    const auto& awards = The<AchievementsSystem>->AchievementsList->Items;
    auto award = std::find_if(awards.begin(), awards.end(), [&mission](const auto& it) {
        return it && it->StatKey == "Mission_" + mission.Key;
    });
    if (award == awards.end()) return;
    // After a win the reward must be ready to take; before it, the award must still be unopened.
    Content->SetActive(IsWon ? The<AchievementsSystem>->CanTakeReward(*award) : !(*award)->IsOpened());
    for (const GameRewards::RewardItem& item : (*award)->RewardItems) {
        bool isGold = item.GetReferenceReward().CurrencyType == GamePurchases::CurrencyTypes::Gold;
        (isGold ? GoldView : MoneyView)->SetText(GameConfig::FormatNumber(item.Count));
    }
}
