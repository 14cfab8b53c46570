#include "game/ui/menu/CardNotes.h"

#include "game/app/AppContext.h"
#include "game/app/UserData.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/missions/DailyMissionsManager.h"

DESCRIBE(DailyMissionsNote) {
    FIELDS(View);
}
DESCRIBE(BattlePassNote) {
    FIELDS(View);
}

// ---- Tasks
static DailyMissionsManager* Tasks() {
    return AppContext::Instance ? AppContext::Instance->UserDataModule->GetDailyMissionsManager.Get()
                                : nullptr;
}
void DailyMissionsNote::OnEnabled() {
    if (!Tasks()) return;
    Tasks()->UpdateEvent.Add(this, &DailyMissionsNote::Update);
    Update();
}
void DailyMissionsNote::OnDisabled() {
    if (Tasks()) Tasks()->UpdateEvent.Remove(this, &DailyMissionsNote::Update);
}
void DailyMissionsNote::Update() {
    const auto& tasks = Tasks()->GetMissions();
    auto done =
        std::count_if(tasks.begin(), tasks.end(), [](const auto& task) { return task->IsComplete(); });
    View->SetText(Format("{0} of {1} done", done, tasks.size()));
}

// ---- The season
static BattlePassModule::BattlePassManager* Season() {
    return AppContext::Instance ? AppContext::Instance->UserDataModule->GetBattlePassManager.Get() : nullptr;
}
void BattlePassNote::OnEnabled() {
    if (!Season()) return;
    Season()->UpdateEvent.Add(this, &BattlePassNote::Update);
    Update();
}
void BattlePassNote::OnDisabled() {
    if (Season()) Season()->UpdateEvent.Remove(this, &BattlePassNote::Update);
}
void BattlePassNote::Update() {
    const auto& season = Season()->ActiveBattlePass;
    if (!season) return View->SetText("");
    View->SetText(Format("Tier {0} of {1}", season->NewItemsCount(0, season->ExistsPoints()),
                         season->Config->Items.size()));
}
