/*
 * Finds the entry for a material; null and unknown materials get index 0, even when Impacts is
 * empty.
 */
#include "game/weapons/impacts/MaterialImpactCollectionSO.h"

DESCRIBE(MaterialImpactCollectionSO) {
    FIELDS(Impacts);
}

size_t MaterialImpactCollectionSO::GetIndexByMaterial(const SurfaceMaterial* material) const {
    for (size_t i = 0; material && i < Impacts.size(); ++i)
        if (Impacts[i].MaterialRef.Get() == material) return i;
    return 0;
}
