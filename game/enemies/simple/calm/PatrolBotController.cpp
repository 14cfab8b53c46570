#include "game/enemies/simple/calm/PatrolBotController.h"

#include "engine/math/Random.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(PatrolBotController) {
    FIELDS(Bot, StayOnWaypointTime, StayOnWaypointTimeMax, WayPoints, PatrolOnStart, StartEvent, EndEvent);
    NEEDS(Bot);
    METHODS(StartPatrol, EndPatrol);
}

void PatrolBotController::OnEnabled() {
    GameEvents::PlayerShoot.Add(this, &PatrolBotController::OnPlayerShoot);
    GameEvents::Explosion.Add(this, &PatrolBotController::OnExplosion);
}
void PatrolBotController::OnDisabled() {
    GameEvents::PlayerShoot.Remove(this, &PatrolBotController::OnPlayerShoot);
    GameEvents::Explosion.Remove(this, &PatrolBotController::OnExplosion);
}
void PatrolBotController::OnStarted() {
    if (PatrolOnStart) StartPatrol();
    Bot->DamageEvent.Add(this, &PatrolBotController::OnBotHit);
}

void PatrolBotController::StartPatrol() {
    EndPatrol();
    if (!Bot->IsAlive() || WayPoints.empty()) return;
    Bot->Stop();
    Bot->DisableCombat();
    Bot->Controlled->Motion->DestinationEvent.Add(this, &PatrolBotController::OnDestination);
    _isStarted = true;
    StartRoutine(_patrol, Patrol());
    StartEvent.Invoke();
}

Routine PatrolBotController::Patrol() {
    while (true) {
        GoToNextPoint();
        co_await Until{[this] { return _isDestination; }};
        co_await Seconds{Random::Range(StayOnWaypointTime, StayOnWaypointTimeMax)};
    }
}
void PatrolBotController::GoToNextPoint() {
    _isDestination = false;
    _nextPointIndex = (_nextPointIndex + 1) % int(WayPoints.size());
    Bot->Controlled->GoToWalk(WayPoints[size_t(_nextPointIndex)]);
}

void PatrolBotController::EndPatrol() {
    if (!std::exchange(_isStarted, false)) return;
    StopRoutine(_patrol);
    Bot->Controlled->Motion->DestinationEvent.Remove(this, &PatrolBotController::OnDestination);
    Bot->Controlled->Motion->ForceStop();
    Bot->EnableCombat();
    Bot->Play();
    EndEvent.Invoke();
}
