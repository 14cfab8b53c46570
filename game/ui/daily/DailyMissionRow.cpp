#include "game/ui/daily/DailyMissionRow.h"

DESCRIBE(DailyMissionRow) {
    FIELDS(_nameView, _progressBar, _progressText, _pointsCounter);
    NEEDS(_nameView, _progressBar, _progressText, _pointsCounter);
}

void DailyMissionRow::ShowMission(int missionIndex, DailyMissionsManager::Mission mission) {
    MissionIndex = missionIndex;
    _nameView->SetText(mission->Name());
    _progressBar->Fill = Progress(float(mission->Progress()), float(mission->Required()));
    _progressText->SetText(
        Format("{0}/{1}", std::min(mission->Progress(), mission->Required()), mission->Required()));
    _pointsCounter->SetText(std::to_string(mission->GetReward()));
    MissionReference = std::move(mission);
}
