#include "game/ui/daily/DailyMissionItemView.h"

DESCRIBE(DailyMissionItemView) {
    FIELDS(ClaimEvent, LockedClickEvent, _lockedView, _normalView, _takenView, _progressBarDisabled,
           _claimButton);
    NEEDS(_lockedView, _normalView, _takenView, _progressBarDisabled);
    METHODS(ClaimClick, LockedClick);
}

void DailyMissionItemView::SetState(States state) {
    _lockedView->SetActive(state == States::Locked);
    _normalView->SetActive(state == States::WaitClaim);
    _takenView->SetActive(state == States::Taken);
    _progressBar->Obj().SetActive(state == States::Locked);
    _progressBarDisabled->Obj().SetActive(state != States::Locked);
}

void DailyMissionItemView::SetData(int missionIndex, DailyMissionsManager::Mission mission) {
    SetState(mission->IsTaken() ? States::Taken : mission->IsComplete() ? States::WaitClaim : States::Locked);
    ShowMission(missionIndex, std::move(mission));
}
