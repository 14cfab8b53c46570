// Copies of templates that are taken and given back. Whoever asks first gets the one that came back last.
#pragma once
#include <unordered_map>

#include "engine/content/Content.h"

// Part of a pooled object: becomes as good as new when that is given back.
class IBackgroundPoolResettable {
public:
    virtual ~IBackgroundPoolResettable() = default;
    virtual void ResetForPoolRelease() = 0;
};

class PrefabPool {
public:
    struct PoolEntry {
        Ref<Prefab> prefab;
        int maxSize = 4;
        int prewarmCount = 0;  // there from the beginning
    };

    std::string poolName;  // of the object below which the idle ones wait; "Pool": the owner's choice
    Ref<SceneObject> inactiveRoot;  // that object; made when there is none
    std::vector<PoolEntry> entries;

    void Initialize(SceneObject& owner, const std::string& fallbackName);
    Ref<SceneObject> TryAcquire(const Ref<Prefab>&, SceneObject* parent, const Pose&);  // none: all are out
    bool TryRelease(const Ref<SceneObject>&);  // false for what isn't out
    bool TryRefreshResetCache(const Ref<SceneObject>&);

private:
    struct RuntimeEntry {
        int maxSize = 0, totalCount = 0;
        std::vector<Ref<SceneObject>> inactiveInstances;
    };
    struct Instance {
        RuntimeEntry* Entry = nullptr;
        bool IsOut = false;
        std::vector<Ref<IBackgroundPoolResettable>> Resettables;
    };

    Ref<SceneObject> TryPopInactive(RuntimeEntry&);
    Ref<SceneObject> CreateInstance(const Prefab&, RuntimeEntry&);
    SceneObject* IdleParent() const { return inactiveRoot ? inactiveRoot.Get() : _owner.Get(); }

    Ref<SceneObject> _owner;  // none until it is initialised
    std::unordered_map<uint64_t, RuntimeEntry> _entriesByPrefab;
    std::unordered_map<uint64_t, Instance> _instances;
};
RECORD(PrefabPool::PoolEntry, prefab, maxSize, prewarmCount)
RECORD(PrefabPool, poolName, inactiveRoot, entries)
