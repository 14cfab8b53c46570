/*
 * Keeps copies of prefabs and lends them out, with a limit for each prefab. Initialize must run
 * first, because it builds the table that TryAcquire looks prefabs up in. An acquired copy comes
 * from the idle list or is newly made; TryRelease resets it and puts it back on that list. Every
 * copy has a record that says whether it is out and which components to reset.
 */
#include "game/ambient/airwar/PrefabPool.h"

void PrefabPool::Initialize(SceneObject& owner, const std::string& fallbackName) {
    if (_owner) return;
    _owner = &owner;
    if (!inactiveRoot) {
        bool isNamed = !poolName.empty() && poolName != "Pool";
        inactiveRoot = &World::Create((isNamed ? poolName : fallbackName) + "_Inactive", &owner);
    }
    for (const PoolEntry& entry : entries) {
        // If a prefab is listed twice, the first entry counts.
        if (!entry.prefab || _entriesByPrefab.contains(entry.prefab.Key())) continue;
        // Records of copies point to this entry. That works because an unordered_map doesn't move
        // its elements when it grows.
        RuntimeEntry& runtime = _entriesByPrefab[entry.prefab.Key()];
        runtime.maxSize = std::max(entry.maxSize, 0);
        // Never prewarms beyond the limit: with maxSize 4 and prewarmCount 6, four copies are
        // made.
        for (int left = std::min(entry.prewarmCount, runtime.maxSize); left > 0; --left)
            runtime.inactiveInstances.push_back(CreateInstance(*entry.prefab, runtime));
    }
}

Ref<SceneObject> PrefabPool::CreateInstance(const Prefab& prefab, RuntimeEntry& entry) {
    SceneObject& instance = prefab.Instantiate(IdleParent());
    instance.SetActive(false);
    // A name without the suffix stays whole, since rfind then gives npos.
    instance.Name = instance.Name.substr(0, instance.Name.rfind("(Clone)"));
    ++entry.totalCount;
    Ref<SceneObject> made = &instance;
    _instances[made.Key()] = {
        .Entry = &entry,
        .Resettables = instance.GetComponentsInChildren<IBackgroundPoolResettable>(Inactive::Include)};
    return made;
}

Ref<SceneObject> PrefabPool::TryPopInactive(RuntimeEntry& entry) {
    while (!entry.inactiveInstances.empty()) {
        Ref<SceneObject> instance = entry.inactiveInstances.back();
        entry.inactiveInstances.pop_back();
        if (instance) return instance;
        // Frees the slot: with a limit of 4 and 4 counted, the count drops to 3 and TryAcquire may
        // make a new copy.
        --entry.totalCount;  // somebody destroyed it
    }
    return {};
}

Ref<SceneObject> PrefabPool::TryAcquire(const Ref<Prefab>& prefab, SceneObject* parent, const Pose& place) {
    auto found = _entriesByPrefab.find(prefab.Key());
    if (!prefab || found == _entriesByPrefab.end()) return {};
    RuntimeEntry& entry = found->second;
    Ref<SceneObject> instance = TryPopInactive(entry);
    if (!instance && entry.totalCount < entry.maxSize) instance = CreateInstance(*prefab, entry);
    if (!instance) return {};
    _instances[instance.Key()].IsOut = true;
    // Stays inactive while it is moved, so that it wakes up only under its new parent and in its
    // new place.
    instance->SetActive(false);
    if (parent) instance->SetParent(parent);
    else instance->SetParentKeepingWorld(nullptr);
    instance->SetPose(place);
    instance->SetActive(true);
    return instance;
}

bool PrefabPool::TryRelease(const Ref<SceneObject>& instance) {
    auto found = _instances.find(instance.Key());
    // The exchange clears the mark as it reads it, so a second release of the same copy returns
    // false and can't put it on the idle list twice.
    if (!instance || found == _instances.end() || !std::exchange(found->second.IsOut, false)) return false;
    instance->SetActive(false);
    for (auto& part : found->second.Resettables)
        if (part) part->ResetForPoolRelease();
    instance->SetParent(IdleParent());
    found->second.Entry->inactiveInstances.push_back(instance);
    return true;
}

bool PrefabPool::TryRefreshResetCache(const Ref<SceneObject>& instance) {
    auto found = _instances.find(instance.Key());
    if (!instance || found == _instances.end()) return false;
    // The list was made when the copy was created, so a component added later is reset only after
    // this search.
    found->second.Resettables =
        instance->GetComponentsInChildren<IBackgroundPoolResettable>(Inactive::Include);
    return true;
}
