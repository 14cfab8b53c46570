// Walks a simple soldier from point to point until a shot, a blast or a hit calls him to arms. He then fights
// from his bot's TargetPoint.
#pragma once
#include "game/core/damage/DamageData.h"

class PlayerHumanoid;
class SimpleBot;
class WayPoint;

class PatrolBotController : public Component {
    COMPONENT(PatrolBotController, Component)
public:
    Ref<SimpleBot> Bot;
    float StayOnWaypointTime = 5, StayOnWaypointTimeMax = 6;  // seconds
    std::vector<Ref<WayPoint>> WayPoints;                     // visited in a loop
    bool PatrolOnStart = true;
    Hook<> StartEvent, EndEvent;

    void StartPatrol();
    void EndPatrol();

    void OnEnabled() override;
    void OnDisabled() override;
    void OnStarted() override;

private:
    void OnPlayerShoot(Ref<PlayerHumanoid>) { EndPatrol(); }
    void OnExplosion(Vec3) { EndPatrol(); }
    void OnBotHit(DamageData) { EndPatrol(); }
    void OnDestination() { _isDestination = true; }
    Routine Patrol();
    void GoToNextPoint();

    int _nextPointIndex = -1;
    bool _isStarted = false, _isDestination = false;
    RoutineHandle _patrol;
};
