// Advances a mission of the day from a scene's events.
#pragma once
#include "game/levels/daily/DailyMissionRefSO.h"

class DailyMissionProgressor : public Component {
    COMPONENT(DailyMissionProgressor, Component)
public:
    Ref<DailyMissionRefSO> MissionRef;
    void AddProgress(int value);
    void ResetProgress();
    void RefreshMissions();
};
