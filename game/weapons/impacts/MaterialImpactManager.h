// Shows and sounds what shots do to each kind of surface. Every level has one.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/weapons/impacts/MaterialImpact.h"

struct ImpactData {
    Ref<SurfaceMaterial> MaterialRef;
    Ref<Prefab> EffectAsset;  // with a MaterialImpact
    std::vector<Ref<AudioClip>> Sounds;
};
RECORD(ImpactData, MaterialRef, EffectAsset, Sounds)

class MaterialImpactCollectionSO : public Asset {
    ASSET(MaterialImpactCollectionSO, Asset)
public:
    std::vector<ImpactData> Impacts;  // the first is for all surfaces that none names

    size_t GetIndexByMaterial(const SurfaceMaterial*) const;
};

class MaterialImpactManager : public Component {
    COMPONENT(MaterialImpactManager, Component)
public:
    Ref<MaterialImpactCollectionSO> ImpactsCollection;
    Ref<AudioSource> ImpactAudioSource;
    uint32_t IgnoredLayers = 0;  // a bit for each

    // Also without a manager in the scene: then nothing is seen.
    static void Impact(const Hit&, bool decalEnabled = true);
    void InstantiateImpact(const Hit&, bool decalEnabled);

    void OnCreated() override;

private:
    struct Surface {
        std::shared_ptr<ObjectPool<MaterialImpact>> Pool;
        size_t LastPlayedSound = 0;
        double LastSoundTime = -1000;
    };
    Ref<AudioClip> GetNext(size_t index);
    void Sound(size_t index, Vec3 at);

    std::vector<Surface> _surfaces;  // as in the collection
};
