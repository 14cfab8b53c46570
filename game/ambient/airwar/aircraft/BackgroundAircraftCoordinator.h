// The hub of a war far above a level. Nothing of it is hit, scored or saved. Its aircraft are used again and
// again; they and what strikes the ground near the player ask here where he looks.
#pragma once
#include "game/ambient/airwar/PrefabPool.h"

class BackgroundAircraftCoordinator : public Component {
    COMPONENT(BackgroundAircraftCoordinator, Component)
public:
    Ref<SceneObject> playerTransform;  // his eyes; none: the main camera
    Ref<Prefab> regularFighterPrefab, chaserFighterPrefab, bomberFormationPrefab;
    PrefabPool regularFighterPool, chaserFighterPool, bomberPool;  // without an entry there nothing flies

    Ref<SceneObject> PlayerTransform() const { return playerTransform; }
    bool HasRegularFighterPrefab() const { return bool(regularFighterPrefab); }
    bool HasChaserFighterPrefab() const { return bool(chaserFighterPrefab); }
    bool HasBomberFormationPrefab() const { return bool(bomberFormationPrefab); }

    // None when all are in the air.
    Ref<SceneObject> TryAcquireRegularFighter(SceneObject& parent, const Pose&);
    Ref<SceneObject> TryAcquireChaserFighter(SceneObject& parent, const Pose&);
    Ref<SceneObject> TryAcquireBomberFormation(SceneObject& parent, const Pose&);
    bool ReleaseFighter(const Ref<SceneObject>&);  // false: it isn't out
    bool ReleaseBomber(const Ref<SceneObject>&);
    bool RefreshResetCache(const Ref<SceneObject>& instance);  // after it got another component

    void OnCreated() override;
    void OnStarted() override;
};
