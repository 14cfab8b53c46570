#include "game/ui/missions/DailyMissionItemPreView.h"

DESCRIBE(DailyMissionItemPreView) {
    FIELDS(_nameView, _progressBar, _progressText, _pointsCounter);
}

void DailyMissionItemPreView::SetData(int missionIndex, DailyMissionsManager::Mission mission) {
    MissionIndex = missionIndex;
    _progressBar->Obj().SetActive(true);
    _nameView->SetText(mission->Name());
    _progressBar->Fill = Progress(float(mission->Progress()), float(mission->Required()));
    _progressText->SetText(
        Format("{0}/{1}", std::min(mission->Progress(), mission->Required()), mission->Required()));
    _pointsCounter->SetText(std::to_string(mission->GetReward()));
    MissionReference = std::move(mission);
}
