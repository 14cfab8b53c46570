// How many hits somebody stands at least, by their type: a stronger one counts less.
#pragma once
#include "game/core/damage/DamageData.h"

struct DamageClampConfig {
    struct Entry {
        DamageTypeSet DamageType;
        int MinHits = 0;  // that it takes from full health; 0: any
    };
    std::vector<Entry> Entries;  // the first one with the hit's type counts

    float Cap(const DamageData&, float maxHealth) const;  // what is left of its value
};
RECORD(DamageClampConfig::Entry, DamageType, MinHits)
RECORD(DamageClampConfig, Entries)
