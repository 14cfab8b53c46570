#include "game/ui/menu/CardNotes.h"

#include "game/core/Services.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/missions/DailyMissionsManager.h"

using BattlePassModule::BattlePassManager;

DESCRIBE(DailyMissionsNote) {
    FIELDS(View);
}
DESCRIBE(BattlePassNote) {
    FIELDS(View);
}

// ---- Tasks
void DailyMissionsNote::OnEnabled() {
    if (!The<DailyMissionsManager>) return;
    The<DailyMissionsManager>->UpdateEvent.Add(this, &DailyMissionsNote::Update);
    Update();
}
void DailyMissionsNote::OnDisabled() {
    if (The<DailyMissionsManager>)
        The<DailyMissionsManager>->UpdateEvent.Remove(this, &DailyMissionsNote::Update);
}
void DailyMissionsNote::Update() {
    const auto& tasks = The<DailyMissionsManager>->GetMissions();
    auto done =
        std::count_if(tasks.begin(), tasks.end(), [](const auto& task) { return task->IsComplete(); });
    View->SetText(Format("{0} of {1} done", done, tasks.size()));
}

// ---- The season
void BattlePassNote::OnEnabled() {
    if (!The<BattlePassManager>) return;
    The<BattlePassManager>->UpdateEvent.Add(this, &BattlePassNote::Update);
    Update();
}
void BattlePassNote::OnDisabled() {
    if (The<BattlePassManager>) The<BattlePassManager>->UpdateEvent.Remove(this, &BattlePassNote::Update);
}
void BattlePassNote::Update() {
    const auto& season = The<BattlePassManager>->ActiveBattlePass;
    if (!season) return View->SetText("");
    View->SetText(Format("Tier {0} of {1}", season->NewItemsCount(0, season->ExistsPoints()),
                         season->Config->Items.size()));
}
