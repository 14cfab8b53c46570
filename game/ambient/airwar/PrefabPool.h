// A pool of template copies that are taken and given back. The copy that came back last goes out first.
#pragma once
#include <unordered_map>

#include "engine/content/Content.h"

// A component of a pooled object. It resets itself when the object is given back.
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
        int prewarmCount = 0;  // copies made in advance
    };

    std::string poolName;           // names the parent of idle copies; "Pool": the owner's choice
    Ref<SceneObject> inactiveRoot;  // the parent of idle copies; created if null
    std::vector<PoolEntry> entries;

    void Initialize(SceneObject& owner, const std::string& fallbackName);
    Ref<SceneObject> TryAcquire(const Ref<Prefab>&, SceneObject* parent, const Pose&);  // null: all in use
    bool TryRelease(const Ref<SceneObject>&);  // false: the object wasn't in use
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

    Ref<SceneObject> _owner;  // null until Initialize
    std::unordered_map<uint64_t, RuntimeEntry> _entriesByPrefab;
    std::unordered_map<uint64_t, Instance> _instances;
};
RECORD(PrefabPool::PoolEntry, prefab, maxSize, prewarmCount)
RECORD(PrefabPool, poolName, inactiveRoot, entries)
