// The marks that shots leave on each kind of surface, and their sounds.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/physics/SurfaceMaterial.h"

struct ImpactData {
    Ref<SurfaceMaterial> MaterialRef;
    Ref<Prefab> EffectAsset;  // with a MaterialImpact
    std::vector<Ref<AudioClip>> Sounds;
};
RECORD(ImpactData, MaterialRef, EffectAsset, Sounds)

class MaterialImpactCollectionSO : public Asset {
    ASSET(MaterialImpactCollectionSO, Asset)
public:
    std::vector<ImpactData> Impacts;  // the first one is for surfaces without an entry

    size_t GetIndexByMaterial(const SurfaceMaterial*) const;
};
