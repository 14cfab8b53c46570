#include "game/ui/daily/DailyMissionItemPreView.h"

DESCRIBE(DailyMissionItemPreView) {}

void DailyMissionItemPreView::SetData(int missionIndex, DailyMissionsManager::Mission mission) {
    _progressBar->Obj().SetActive(true);
    ShowMission(missionIndex, std::move(mission));
}
