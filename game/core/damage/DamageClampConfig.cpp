#include "game/core/damage/DamageClampConfig.h"

float DamageClampConfig::Cap(const DamageData& hit, float maxHealth) const {
    for (const Entry& entry : Entries)
        if (entry.DamageType.Contains(hit.Type))
            return entry.MinHits > 0 ? std::min(hit.Value, maxHealth / float(entry.MinHits)) : hit.Value;
    return hit.Value;
}
