// A short row, which can't be touched.
#pragma once
#include "game/levels/daily/DailyMissionsManager.h"
#include "game/ui/daily/DailyMissionRow.h"

class DailyMissionItemPreView : public DailyMissionRow {
    COMPONENT(DailyMissionItemPreView, DailyMissionRow)
public:
    void SetData(int missionIndex, DailyMissionsManager::Mission mission);
};
