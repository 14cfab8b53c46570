#include "game/ui/daily/DailyMissionsScreen.h"

#include "game/core/time/TimeManager.h"
#include "game/ui/daily/DailyMissionItemView.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(DailyMissionsScreen) {
    FIELDS(ItemsContent, ItemViewTemplate, TimeView, ClaimAllButton);
    NEEDS(ItemsContent, ItemViewTemplate, TimeView, ClaimAllButton);
    METHODS(UpdateView, ClaimAll);
}

void DailyMissionsScreen::Init(Ref<DailyMissionsManager> manager) {
    bool isLive = IsLive();
    if (isLive) OnDisabled();
    _manager = manager;
    if (isLive) OnEnabled();
}
void DailyMissionsScreen::OnEnabled() {
    if (!_manager) return;
    _manager->UpdateEvent.Add(this, &DailyMissionsScreen::UpdateView);
    UpdateView();
}
void DailyMissionsScreen::OnDisabled() {
    if (_manager) _manager->UpdateEvent.Remove(this, &DailyMissionsScreen::UpdateView);
}
void DailyMissionsScreen::OnFrame() {
    if (!_manager) return;
    int64_t left = _manager->GetTimeUntilReset();
    TimeView->SetText("RESETS IN " + Zemko::TimeManagement::TimeUtils::SecondsToClockString(left));
}

void DailyMissionsScreen::UpdateView() {
    if (int(_itemViews.size()) != _manager->GetMissionsCount()) RebuildItems();
    for (size_t i = 0; i < _itemViews.size(); ++i)
        _itemViews[i]->SetData(int(i), _manager->GetMissionByIndex(int(i)));
    auto waits = [](const auto& mission) { return mission->IsComplete() && !mission->IsTaken(); };
    ClaimAllButton->SetActive(std::ranges::count_if(_manager->GetMissions(), waits) > 1);
}
void DailyMissionsScreen::RebuildItems() {
    ClearItems();
    for (int i = 0; i < _manager->GetMissionsCount(); ++i) {
        SceneObject& row = ItemViewTemplate->Instantiate(&ItemsContent->Obj());
        _itemViews.push_back(row.GetComponent<DailyMissionItemView>());
        _itemViews.back()->ClaimEvent.Add(this, &DailyMissionsScreen::OnClaim);
    }
}
void DailyMissionsScreen::ClearItems() {
    RemoveEntries(_itemViews);
}
void DailyMissionsScreen::OnClaim(int missionIndex) {
    _manager->TakeReward(_manager->GetMissionByIndex(missionIndex)->Key());
}
void DailyMissionsScreen::ClaimAll() {
    for (int i = 0; i < _manager->GetMissionsCount(); ++i) OnClaim(i);  // unfinished missions pay nothing
}
