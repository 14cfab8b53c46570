/*
 * Turns a hit into a pooled mark and a sound, both chosen by the surface's material. OnCreated
 * makes one pool per entry of the collection, in the same order, so that one index serves both
 * lists. The static Impact forwards to the manager that registered itself last.
 */
#include "game/weapons/impacts/MaterialImpactManager.h"

#include "engine/math/Random.h"
#include "game/core/Services.h"
#include "game/weapons/impacts/MaterialImpactCollectionSO.h"

DESCRIBE(MaterialImpactManager) {
    FIELDS(ImpactsCollection, ImpactAudioSource, IgnoredLayers);
    NEEDS(ImpactsCollection);
}

void MaterialImpactManager::OnCreated() {
    if (!ImpactsCollection) return LogError(*this, "has no collection of impacts");
    for (auto& impact : ImpactsCollection->Impacts) {
        std::string name = Format("Impact{0}_Pooled", _surfaces.size());
        _surfaces.push_back({std::make_shared<ObjectPool<MaterialImpact>>(impact.EffectAsset, name)});
    }
    // Not reached without a collection, so such a manager is not registered.
    The<MaterialImpactManager> = this;
}

void MaterialImpactManager::Impact(const Hit& hit, bool decalEnabled) {
    if (The<MaterialImpactManager>) The<MaterialImpactManager>->InstantiateImpact(hit, decalEnabled);
}

void MaterialImpactManager::InstantiateImpact(const Hit& hit, bool decalEnabled) {
    // The first test matters because the index is 0 even for an empty collection.
    if (_surfaces.empty() || !hit.Object || (LayerBit(hit.Object->Layer) & IgnoredLayers)) return;
    size_t index = ImpactsCollection->GetIndexByMaterial(hit.Surface.Get());
    // A random turn about the normal keeps neighbouring holes from looking alike.
    Quat turn = LookRotation(hit.Normal) * AxisAngle({0, 0, 1}, float(Random::Range(0, 360)));
    if (MaterialImpact* impact = _surfaces[index].Pool->Take({hit.Point, turn}))
        impact->StayOn(hit, decalEnabled);
    Sound(index, hit.Point);
}

// Plays at the point of impact. The pellets of one shot make one sound.
void MaterialImpactManager::Sound(size_t index, Vec3 at) {
    constexpr double kLeastGap = 0.04;  // seconds
    // The gap is kept per surface: ten pellets that hit one material in the same frame make one
    // sound, but a pellet on another material adds its own.
    if (!ImpactAudioSource || Time::Now < _surfaces[index].LastSoundTime + kLeastGap) return;
    _surfaces[index].LastSoundTime = Time::Now;
    ImpactAudioSource->Obj().SetPosition(at);
    ImpactAudioSource->PlayOneShot(GetNext(index));
}

Ref<AudioClip> MaterialImpactManager::GetNext(size_t index) {
    auto& sounds = ImpactsCollection->Impacts[index].Sounds;
    if (sounds.empty()) return {};
    size_t& last = _surfaces[index].LastPlayedSound;
    // Moves on before it plays, so three sounds come in the order 1, 2, 0.
    last = (last + 1) % sounds.size();
    return sounds[last];
}
