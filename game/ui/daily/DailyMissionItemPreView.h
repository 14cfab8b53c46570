// A short row for a mission of the day. It doesn't react to touches.
#pragma once
#include "game/levels/daily/DailyMissionsManager.h"
#include "game/ui/daily/DailyMissionRow.h"

class DailyMissionItemPreView : public DailyMissionRow {
    COMPONENT(DailyMissionItemPreView, DailyMissionRow)
public:
    void SetData(int missionIndex, DailyMissionsManager::Mission mission);
};
