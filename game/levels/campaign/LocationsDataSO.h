// The campaign: its locations in order.
#pragma once
#include "game/levels/campaign/LocationSO.h"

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

    std::vector<Ref<MissionSO>> AllMissions() const;  // in the order of their locations
};
RECORD(LocationsDataSO::LocationEntry, Location, IsUnlockedRuntime)
