// Limits the damage of one hit, by type, so that it takes a minimum number of hits to kill somebody.
#pragma once
#include "game/core/damage/DamageData.h"

struct DamageClampConfig {
    struct Entry {
        DamageTypeSet DamageType;
        int MinHits = 0;  // hits needed to kill from full health; 0: no limit
    };
    std::vector<Entry> Entries;  // the first entry with the hit's type counts

    float Cap(const DamageData&, float maxHealth) const;  // the damage that remains
};
RECORD(DamageClampConfig::Entry, DamageType, MinHits)
RECORD(DamageClampConfig, Entries)
