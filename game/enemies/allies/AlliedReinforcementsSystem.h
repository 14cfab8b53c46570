// Sends an ally after the player: at one of the player's shelters he appears from behind, runs up and fights
// at the player's side. He follows to later shelters, until he leaves for good.
#pragma once

class HBotHandler;
class WayPoint;

class AlliedReinforcementsSystem : public Component {
    COMPONENT(AlliedReinforcementsSystem, Component)
public:
    std::vector<Ref<WayPoint>> playerWayPoints;
    Ref<Prefab> allyPrefab;          // has an HBotHandler; an HBotReplacer beside it picks the soldier
    Ref<Prefab> allyWayPointPrefab;  // has a WayPoint
    Ref<SceneObject> runtimeRoot;    // outside of every fight, which would count him as an enemy
    float spawnChance = 1;
    // Metres from the player's shelter, in its axes; sideways is the side on which the player leans out.
    float spawnBackOffset = 6, spawnSideOffset = 1.5f, spawnNavMeshSampleRadius = 1.5f;
    float targetForwardOffset = 1.25f, targetSideOffset = 1, targetRandomRadius = 0.35f;
    float navMeshSampleRadius = 1.5f;
    float intermediaryBackOffset = 1.25f, intermediarySideOffset = 1, intermediaryRandomRadius = 0.2f;
    float combatWalkChance = 0.5f;
    float deactivationChance = 0;  // at each shelter

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnPlayerWayPointEntered(Ref<WayPoint> point);
    std::optional<float> FindSide(const WayPoint& point) const;  // 1: right, -1: left
    bool Leaves();
    bool EnsureAlly(const SceneObject& place, float side);
    std::optional<Vec3> FindSpawnPosition(const SceneObject& place, float side) const;
    std::optional<Vec3> FindPlace(const SceneObject& place, Vec2 offset, float randomRadius) const;
    Ref<WayPoint> PlaceWayPoint(Pose);

    Routine SendAlly();
    void OnAllyIntermediaryDestination();
    void ForgetMove();

    Ref<HBotHandler> _ally;
    Ref<WayPoint> _allyWayPoints[2];  // used in turn
    int _allyWayPointIndex = -1;
    Ref<WayPoint> _activeIntermediaryWayPoint, _activeCombatWayPoint;
    RoutineHandle _pendingMove;
    bool _allyDeactivated = false;
};
