/*
 * Gives each kind of aircraft its own pool and passes requests on to it. OnCreated sets up the
 * pools, which has to happen before anything can be acquired. Callers hand a copy back without
 * naming its pool, except that fighters and bombers have separate calls.
 */
#include "game/ambient/airwar/aircraft/BackgroundAircraftCoordinator.h"

DESCRIBE(BackgroundAircraftCoordinator) {
    FIELDS(playerTransform, regularFighterPrefab, chaserFighterPrefab, bomberFormationPrefab,
           regularFighterPool, chaserFighterPool, bomberPool);
    FORMERLY((fighterPool, regularFighterPool));
}

void BackgroundAircraftCoordinator::OnCreated() {
    // These names are used only if a pool has no name of its own or is called "Pool".
    regularFighterPool.Initialize(Obj(), "RegularFighterPool");
    chaserFighterPool.Initialize(Obj(), "ChaserFighterPool");
    bomberPool.Initialize(Obj(), "BomberPool");
}

void BackgroundAircraftCoordinator::OnStarted() {
    if (!playerTransform) playerTransform = World::FindByTag("MainCamera");
}

Ref<SceneObject> BackgroundAircraftCoordinator::TryAcquireRegularFighter(SceneObject& parent,
                                                                         const Pose& place) {
    // Also null if the prefab isn't set or has no entry in the pool.
    return regularFighterPool.TryAcquire(regularFighterPrefab, &parent, place);
}
Ref<SceneObject> BackgroundAircraftCoordinator::TryAcquireChaserFighter(SceneObject& parent,
                                                                        const Pose& place) {
    return chaserFighterPool.TryAcquire(chaserFighterPrefab, &parent, place);
}
Ref<SceneObject> BackgroundAircraftCoordinator::TryAcquireBomberFormation(SceneObject& parent,
                                                                          const Pose& place) {
    return bomberPool.TryAcquire(bomberFormationPrefab, &parent, place);
}

bool BackgroundAircraftCoordinator::ReleaseFighter(const Ref<SceneObject>& instance) {
    // A pool refuses copies that it didn't make, so the second one is asked only if the first
    // doesn't have this fighter out.
    return regularFighterPool.TryRelease(instance) || chaserFighterPool.TryRelease(instance);
}
bool BackgroundAircraftCoordinator::ReleaseBomber(const Ref<SceneObject>& instance) {
    return bomberPool.TryRelease(instance);
}
bool BackgroundAircraftCoordinator::RefreshResetCache(const Ref<SceneObject>& instance) {
    // Stops at the pool that knows the copy; false if none does.
    return regularFighterPool.TryRefreshResetCache(instance) ||
           chaserFighterPool.TryRefreshResetCache(instance) || bomberPool.TryRefreshResetCache(instance);
}
