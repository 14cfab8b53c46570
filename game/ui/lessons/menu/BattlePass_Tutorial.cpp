#include "game/ui/lessons/menu/BattlePass_Tutorial.h"

#include "game/core/Services.h"
#include "game/economy/season/BattlePassManager.h"

DESCRIBE(BattlePass_Tutorial) {
    FIELDS(Locker, OpenBPButton, CompleteEvent, ClosedEvent);
}

Routine BattlePass_Tutorial::Open() {
    HidePointer();
    HideCutout();
    Locker->Show();
    co_await NextFrame{};
    co_await Seconds{0.1};
    AdjustmentPoints();
    auto caller = OpenBPButton->Obj().GetComponent<PopupCaller>();
    caller->CallReference();
    co_await NextFrame{};
    Locker->Hide();
    CompleteEvent.Invoke();
    while (caller && caller->Instance) co_await NextFrame{};
    ClosedEvent.Invoke();
}

// He holds at least what the first prize costs.
void BattlePass_Tutorial::AdjustmentPoints() {
    BattlePassModule::BattlePass& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    if (season.Config->Items.empty()) return;
    season.AddPoints(std::max(0, season.Config->Items.front()->RequiredPoints - season.ExistsPoints()));
}
