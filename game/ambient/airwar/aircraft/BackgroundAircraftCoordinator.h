// The hub of an air war far above a level. It is only a backdrop: nothing in it can be hit, scored or saved.
// It keeps a pool of aircraft, and tells them and the impacts near the player where the player is looking.
#pragma once
#include "game/ambient/airwar/PrefabPool.h"

class BackgroundAircraftCoordinator : public Component {
    COMPONENT(BackgroundAircraftCoordinator, Component)
public:
    Ref<SceneObject> playerTransform;  // the player's eyes; null: the main camera
    Ref<Prefab> regularFighterPrefab, chaserFighterPrefab, bomberFormationPrefab;
    PrefabPool regularFighterPool, chaserFighterPool, bomberPool;  // a kind without a pool entry doesn't fly

    Ref<SceneObject> PlayerTransform() const { return playerTransform; }
    bool HasRegularFighterPrefab() const { return bool(regularFighterPrefab); }
    bool HasChaserFighterPrefab() const { return bool(chaserFighterPrefab); }
    bool HasBomberFormationPrefab() const { return bool(bomberFormationPrefab); }

    // These return null if all are in the air.
    Ref<SceneObject> TryAcquireRegularFighter(SceneObject& parent, const Pose&);
    Ref<SceneObject> TryAcquireChaserFighter(SceneObject& parent, const Pose&);
    Ref<SceneObject> TryAcquireBomberFormation(SceneObject& parent, const Pose&);
    bool ReleaseFighter(const Ref<SceneObject>&);  // false: it wasn't in use
    bool ReleaseBomber(const Ref<SceneObject>&);
    bool RefreshResetCache(const Ref<SceneObject>& instance);  // call it after adding a component

    void OnCreated() override;
    void OnStarted() override;
};
