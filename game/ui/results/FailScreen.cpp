#include "game/ui/results/FailScreen.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/levels/manager/LevelManager.h"

using GameRewards::RewardData;

DESCRIBE(FailScreen) {
    FIELDS(RestartButton, MenuButton);
    METHODS(PlayAgain, ReturnToMenu);
}

void FailScreen::Begin() {
    for (const RewardData& reward : _rewards)
        GameRewards::RewardDataApplyer::ApplyReward(reward, "fail_screen");
    StartRoutine(Show());
}
Routine FailScreen::Show() {
    co_await ShowRewards();
    if (MenuButton) MenuButton->Obj().SetActive(The<GameConfig>->CanReturnToMenu());
    co_await ShowControlls();
}
void FailScreen::PlayAgain() {
    if (Locker) Locker->SetActive(true);
    The<LevelManager>->Restart();
}
void FailScreen::ReturnToMenu() {
    if (Locker) Locker->SetActive(true);
    The<LevelManager>->ExitToMenu();
}
