/*
 * Steps through a level's list of attack targets and hands the chosen one to the tank.
 */
#include "game/enemies/tank/BotTankHandler.h"

DESCRIBE(BotTankHandler) {
    FIELDS(Tank, AttackTargets);
    NEEDS(Tank);
    METHODS(MoveStop, MoveReset, MoveForwardOn, MoveTo, MoveToWaypoint, TurnOn, TurnTo, Fire, FireForce,
            EnableCombat, DisableCombat, SetTurretTarget, ResetTurretTarget, ResetTurretPose, SetAttackTarget,
            SelectAttackTarget, SelectNextAttackTarget);
}

void BotTankHandler::SelectAttackTarget(int index) {
    if (index < 0 || index >= int(AttackTargets.size())) return;
    const Ref<AttackTarget>& target = AttackTargets[size_t(index)];
    if (!target)
        return LogWarning(*this, "{0} target at index {1} is null on {2}.", "BotTankHandler", index,
                          Obj().Name);
    // Stored only after both checks, so a refused index leaves the former choice in place.
    _selectedAttackTargetIndex = index;
    SetAttackTarget(target);
}

void BotTankHandler::SelectNextAttackTarget() {
    int next = _selectedAttackTargetIndex + 1;
    // With three targets, index 2 leads to 3, which wraps to 0.
    SelectAttackTarget(next < int(AttackTargets.size()) ? next : 0);
}
