/*
 * Opens the season's window for the player and reports when it has opened and closed. The locker
 * covers the time until the window is there. If the first prize is already taken, nothing opens
 * and only ClosedEvent is raised.
 */
#include "game/ui/lessons/menu/BattlePass_Tutorial.h"

#include "game/core/Services.h"
#include "game/economy/season/BattlePassManager.h"

DESCRIBE(BattlePass_Tutorial) {
    FIELDS(Locker, OpenBPButton, CompleteEvent, ClosedEvent);
    NEEDS(Locker, OpenBPButton);
}

// If so, the player has found the season by himself.
static bool HasFirstPrize() {
    const BattlePassModule::BattlePass& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    const auto& items = season.Config->Items;
    return !items.empty() && season.IsRewardTaken(items.front()->Key, BattlePassModule::RewardIndexs::Free);
}

Routine BattlePass_Tutorial::Open() {
    HidePointer();
    HideCutout();
    Locker->Show();
    co_await NextFrame{};
    if (HasFirstPrize()) {
        Locker->Hide();
        ClosedEvent.Invoke();
        co_return;
    }
    co_await Seconds{0.1};
    // Before the window opens, so that it is built with the points already added.
    AdjustmentPoints();
    auto caller = OpenBPButton->Obj().GetComponent<PopupCaller>();
    caller->CallReference();
    // Instance is first read after this frame. If there is none by then, the loop below ends at
    // once and ClosedEvent still follows.
    co_await NextFrame{};
    Locker->Hide();
    CompleteEvent.Invoke();
    while (caller && caller->Instance) co_await NextFrame{};
    ClosedEvent.Invoke();
}

// Makes sure that the player has enough points for the first prize.
void BattlePass_Tutorial::AdjustmentPoints() {
    BattlePassModule::BattlePass& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    if (season.Config->Items.empty()) return;
    // With 100 points required and 30 present this adds 70; with 130 present the difference is
    // -30, and max makes it 0, so no points are taken away.
    season.AddPoints(std::max(0, season.Config->Items.front()->RequiredPoints - season.ExistsPoints()));
}
