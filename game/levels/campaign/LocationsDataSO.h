// The campaign: its locations in order, each with its missions.
#pragma once
#include "game/levels/campaign/MissionSO.h"

class LocationSO : public Asset {
    ASSET(LocationSO, Asset)
public:
    struct MissionEntry {
        Ref<MissionSO> Mission;
    };
    std::string Name, Key;      // the key is that of the saved progress
    bool AlwaysLocked = false;  // still to come
    Ref<Prefab> View;           // on the map: a LocationView
    std::vector<MissionEntry> Missions;
};
RECORD(LocationSO::MissionEntry, Mission)

class LocationsDataSO : public Asset {
    ASSET(LocationsDataSO, Asset)
public:
    struct LocationEntry {
        Ref<LocationSO> Location;
        bool IsUnlockedRuntime = true;  // the map sets it; never saved

        float GetProgress() const;  // 0 to 1
        int GetProgressP() const;   // percent
        bool IsProgressComplete() const { return GetProgressP() == 100; }
        bool IsAvailable() const { return Location && !Location->AlwaysLocked && IsUnlockedRuntime; }
    };
    std::vector<LocationEntry> Items;
};
RECORD(LocationsDataSO::LocationEntry, Location, IsUnlockedRuntime)
