// For trying out how a mission of the day advances.
#pragma once
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionProgressorTest : public Component {
    COMPONENT(DailyMissionProgressorTest, Component)
public:
    Ref<DailyMissionsManager> GetManager;
    Ref<DailyMissionRefSO> MissionRef;

    void AddProgress(int value) { GetManager->AddProgress(MissionRef->ProgressKey, value); }
};
