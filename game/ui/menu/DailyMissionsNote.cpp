#include "game/ui/menu/DailyMissionsNote.h"

#include "game/core/Services.h"
#include "game/levels/daily/DailyMissionsManager.h"

DESCRIBE(DailyMissionsNote) {
    FIELDS(View);
    NEEDS(View);
}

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
