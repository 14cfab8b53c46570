#include "game/ui/results/FailScreen.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/levels/manager/LevelManager.h"
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"

using GameRewards::RewardData;

DESCRIBE(FailScreen) {
    FIELDS(RestartButton, MenuButton, Gear);
    NEEDS(Gear);
    METHODS(Pay, PlayAgain, ReturnToMenu);
}

void FailScreen::Pay() {
    if (std::exchange(_isPaid, true)) return;
    for (const RewardData& reward : The<LevelManager>->GetDynamicRewards())
        GameRewards::RewardDataApplyer::ApplyReward(reward, "fail_screen");
}
void FailScreen::Begin() {
    Pay();
    StartRoutine(Show());
}
Routine FailScreen::Show() {
    co_await ShowRewards();
    if (MenuButton) MenuButton->Obj().SetActive(The<GameConfig>->CanReturnToMenu());
    co_await ShowControlls();
}
void FailScreen::PlayAgain() {
    auto onReply = [this](int answer) {
        if (answer == UpgradeOrRiskDialog::kRisk) Restart();
        else ReturnToMenu();
    };
    if (!Gear->TryWarn(onReply)) Restart();
}
void FailScreen::Restart() {
    if (Locker) Locker->SetActive(true);
    The<LevelManager>->Restart();
}
void FailScreen::ReturnToMenu() {
    if (Locker) Locker->SetActive(true);
    Gear->ShowInMenu();
    The<LevelManager>->ExitToMenu();
}
