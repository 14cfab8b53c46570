// How a soldier fights from cover: he peeks, fires a burst, hides, reloads, taunts, throws a grenade when he
// is told to, or fires a mounted gun.
#pragma once
#include "game/enemies/soldier/modules/HumanoidBotStateModule.h"

class AttackTarget;
class Humanoid;
class HumanoidEquipController;
class WeaponStand;

class HumanoidBotCombatModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotCombatModule, HumanoidBotStateModule)
public:
    // Times are in seconds and vary a little.
    float TeaseFactor = 0.2f;  // the share of his cycles in which he taunts
    bool TeaseAfterReload = false;
    float FirstHideTime = 0;     // before he peeks for the first time
    float BeforeShootDelay = 0;  // out of cover, before he fires
    float ShootDuration = 0;
    float AfterShootDelay = 0;
    float ShelterDuration = 0;     // hidden after a burst
    bool ShootAllBullets = false;  // at a mounted gun he fires a whole magazine
    float BeforeReloadDelay = 0;
    float StayWithGrenadeTime = 2;
    bool AutoFindEnemy = false;                        // he chooses whom to fight
    float NearestTargetSwitchMinDistanceDelta = 0.5f;  // metres by which a new target must be nearer

    void ActivateGrenadeState();  // he throws in his next cycle

    void OnStateEnter() override;
    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Humanoid& Body() const;
    HumanoidEquipController& Equip() const;
    void HideUnlessOpen();
    void OnCoverEnter();
    void OnCoverExit() { LeaveStand(); }
    void LeaveStand();

    void FindAttackTarget();
    bool HasValidCurrentTarget() const;
    bool IsValidEnemyTarget(const AttackTarget& target) const;
    bool ShouldSwitchToNearest(const Ref<AttackTarget>& current, const Ref<AttackTarget>& nearest) const;
    bool CanContinueCombatCycle();

    Routine OnStateRun();
    Routine WeaponShootingIE();
    bool NeedsFirstWeapon() const;
    Routine TakeFirstWeapon();
    Routine FireBurst();
    Routine Recover(bool teases);
    Routine StandShootingIE();
    Routine GrenadeThrowingIE();

    bool _needThrowGrenade = false, _grenadeIsCocked = false;
    Ref<WeaponStand> _weaponStand;
    float _firstHideTime = 0;
    RoutineHandle _cor;
};
