// Receives the missions started from the map. No analytics service uses them yet.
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
