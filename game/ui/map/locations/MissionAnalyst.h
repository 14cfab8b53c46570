// Hears which missions are begun from the map. No service wants to know yet.
#pragma once
#include "game/levels/campaign/MissionSO.h"
#include "game/ui/map/locations/LocationsScreen.h"

class MissionAnalyst : public Component {
    COMPONENT(MissionAnalyst, Component)
public:
    void OnEnabled() override {
        LocationsScreen::StartMissionEvent.Add(this, &MissionAnalyst::OnStartMission);
    }
    void OnDisabled() override {
        LocationsScreen::StartMissionEvent.Remove(this, &MissionAnalyst::OnStartMission);
    }

private:
    void OnStartMission(Ref<MissionSO>) {}
};
