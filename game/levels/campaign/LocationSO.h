// A place of the campaign with its missions.
#pragma once
#include "game/levels/campaign/MissionSO.h"

class LocationSO : public Asset {
    ASSET(LocationSO, Asset)
public:
    struct MissionEntry {
        Ref<MissionSO> Mission;
    };
    std::string Name, Key;      // the key identifies it in the saved progress
    bool AlwaysLocked = false;  // not available yet
    Ref<Prefab> View;           // on the map: a LocationView
    std::vector<MissionEntry> Missions;
};
RECORD(LocationSO::MissionEntry, Mission)
