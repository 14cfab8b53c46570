// For trying the missions of the day out.
#pragma once
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionsTester : public Component {
    COMPONENT(DailyMissionsTester, Component)
public:
    Ref<DailyMissionsManager> DailyManager;
    Ref<Prefab> ScreenTemplate;  // with a DialogPopup and a DailyMissionsScreen

    void Init() { DailyManager->Init(); }
    void Refresh() { DailyManager->Refresh(); }
    void OpenDialog();

private:
    Ref<SceneObject> _instancedPopup;
};
