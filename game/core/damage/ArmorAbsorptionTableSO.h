// What armour takes off a hit, for each kind of damage.
#pragma once
#include "game/core/damage/DamageType.h"

struct AbsorptionData {
    ::DamageType DamageType;
    float AbsorptionValue = 0;  // 0: nothing, 1: everything
    float ArmorDamageMultiplier = 0;
};
RECORD(AbsorptionData, DamageType, AbsorptionValue, ArmorDamageMultiplier)

class ArmorAbsorptionTableSO : public Asset {
    ASSET(ArmorAbsorptionTableSO, Asset)
public:
    std::vector<AbsorptionData> Items;

    const AbsorptionData* GetAbsorptionData(const DamageType&) const;  // null without a row for it
};
