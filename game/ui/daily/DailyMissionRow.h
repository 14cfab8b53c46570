// What every row shows of its mission of the day.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionRow : public Component {
    COMPONENT(DailyMissionRow, Component)
public:
    DailyMissionsManager::Mission MissionReference;
    int MissionIndex = 0;

protected:
    void ShowMission(int missionIndex, DailyMissionsManager::Mission mission);

    Ref<Label> _nameView, _progressText, _pointsCounter;
    Ref<Image> _progressBar;
};
