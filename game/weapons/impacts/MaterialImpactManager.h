// Shows the marks of shots on each kind of surface and plays their sounds. Every level has one manager.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/weapons/impacts/MaterialImpact.h"

class MaterialImpactCollectionSO;

class MaterialImpactManager : public Component {
    COMPONENT(MaterialImpactManager, Component)
public:
    Ref<MaterialImpactCollectionSO> ImpactsCollection;
    Ref<AudioSource> ImpactAudioSource;
    uint32_t IgnoredLayers = 0;  // one bit per layer

    // May be called without a manager in the scene; it then shows nothing.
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

    std::vector<Surface> _surfaces;  // in the collection's order
};
