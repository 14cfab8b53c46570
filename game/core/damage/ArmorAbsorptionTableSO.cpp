#include "game/core/damage/ArmorAbsorptionTableSO.h"

DESCRIBE(ArmorAbsorptionTableSO) {
    FIELDS(Items);
}

const AbsorptionData* ArmorAbsorptionTableSO::GetAbsorptionData(const DamageType& type) const {
    for (const AbsorptionData& row : Items)
        if (row.DamageType == type) return &row;
    return nullptr;
}
