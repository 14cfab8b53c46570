// Sends a friend after the player: at some of his shelters the friend comes from behind, runs up to him and
// fights at his side. Later shelters call the same one, or he leaves for good.
#pragma once

class HBotHandler;
class WayPoint;

class AlliedReinforcementsSystem : public Component {
    COMPONENT(AlliedReinforcementsSystem, Component)
public:
    std::vector<Ref<WayPoint>> playerWayPoints;
    Ref<Prefab> allyPrefab;          // with an HBotHandler; an HBotReplacer beside it chooses who comes
    Ref<Prefab> allyWayPointPrefab;  // with a WayPoint
    Ref<SceneObject> runtimeRoot;    // outside of every fight, which would want him dead
    float spawnChance = 1;
    // Metres in the frame of the player's shelter; sideways counts to the side on which he leans out.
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
    Ref<WayPoint> PlaceWayPoint(const SceneObject& place, std::optional<Vec3> position);
    std::optional<Vec3> FindPlace(const SceneObject& place, Vec2 offset, float randomRadius) const;

    Routine SendAlly();
    void OnAllyIntermediaryDestination();
    void ForgetMove();

    Ref<HBotHandler> _ally;
    Ref<WayPoint> _allyWayPoints[2];  // used by turns
    int _allyWayPointIndex = -1;
    Ref<WayPoint> _activeIntermediaryWayPoint, _activeCombatWayPoint;
    RoutineHandle _pendingMove;
    bool _allyDeactivated = false;
};
