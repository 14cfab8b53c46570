// The campaign: locations with their missions.
#pragma once
#include "game/levels/campaign/MissionSO.h"

class LocationSO : public Asset {
    ASSET(LocationSO, Asset)
public:
    struct MissionEntry {
        Ref<MissionSO> Mission;
    };
    std::string Name, Key;
    bool AlwaysLocked = false;  // still to come
    Ref<Prefab> View;           // of the map
    std::vector<MissionEntry> Missions;
};
RECORD(LocationSO::MissionEntry, Mission)

class LocationsDataSO : public Asset {
    ASSET(LocationsDataSO, Asset)
public:
    struct LocationEntry {
        Ref<LocationSO> Location;
        bool IsUnlockedRuntime = true;  // for this run of the program
    };
    std::vector<LocationEntry> Items;
};
RECORD(LocationsDataSO::LocationEntry, Location, IsUnlockedRuntime)
