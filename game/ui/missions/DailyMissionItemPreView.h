// A mission of the day in one short row.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/levels/missions/DailyMissionProgress.h"

class DailyMissionItemPreView : public Component {
    COMPONENT(DailyMissionItemPreView, Component)
public:
    DailyMissionsManager::Mission MissionReference;
    int MissionIndex = 0;

    void SetData(int missionIndex, DailyMissionsManager::Mission mission);

private:
    Ref<Label> _nameView, _progressText, _pointsCounter;
    Ref<Image> _progressBar;
};
