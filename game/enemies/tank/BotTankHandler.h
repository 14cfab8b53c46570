// What a level can tell a tank.
#pragma once
#include "game/enemies/tank/BotTank.h"
#include "game/enemies/tank/TankRoute.h"

// The one-line orders go straight on to Tank, which must be set before a level gives one. What is
// kept here is the place in AttackTargets.
class BotTankHandler : public Component {
    COMPONENT(BotTankHandler, Component)
public:
    Ref<BotTank> Tank;
    std::vector<Ref<AttackTarget>> AttackTargets;  // those that the level may choose from

    void MoveStop() { Tank->MoveStop(); }
    void MoveReset() { Tank->MoveReset(); }
    void MoveForwardOn(float distance) { Tank->MoveForwardOn(distance); }
    void MoveTo(Ref<TankRoute> route) { Tank->MoveTo(route); }
    void MoveToWaypoint(Ref<TankWaypoint> waypoint) { Tank->MoveTo(waypoint); }
    void TurnOn(float angle) { Tank->TurnOn(angle); }
    void TurnTo(Ref<SceneObject> place) { Tank->TurnTo(place); }
    void Fire() { Tank->Fire(); }
    void FireForce() { Tank->FireForce(); }
    void EnableCombat() { Tank->EnableCombat(); }
    void DisableCombat() { Tank->DisableCombat(); }
    void SetTurretTarget(Ref<SceneObject> target) { Tank->SetTurretTarget(target); }
    void ResetTurretTarget() { Tank->ResetTurretTarget(); }
    void ResetTurretPose() { Tank->ResetTurretPose(); }

    // A target set here directly doesn't move the index, so SelectNextAttackTarget goes on from
    // the last one chosen out of the list.
    void SetAttackTarget(Ref<AttackTarget> target) { Tank->SetAttackTarget(target); }
    void SelectAttackTarget(int index);
    void SelectNextAttackTarget();  // the first one follows the last

private:
    // -1 means none chosen yet: the next one is then 0, the first.
    int _selectedAttackTargetIndex = -1;
};
