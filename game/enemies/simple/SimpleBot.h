// The plain soldier: he peeks, fires a volley, hides and starts over. At an enemy in hiding he fires short
// bursts. He never chooses where to go: he walks to his first post, and other components move him on.
#pragma once
#include "game/characters/FactionData.h"
#include "game/characters/Humanoid.h"
#include "game/characters/animation/AnimatorClipListSO.h"
#include "game/core/ICondition.h"
#include "game/core/components/movers/FollowTarget.h"
#include "game/core/damage/ArmorDataSO.h"
#include "game/core/damage/DamageClampConfig.h"
#include "game/enemies/IStrengthened.h"
#include "game/enemies/fire/BotBodyFire.h"
#include "game/player/targets/SelectableAttackTarget.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/grenades/Weapon_PTPGrenade.h"
#include "game/weapons/mounted/WeaponStand.h"

class RagdollController;

class SimpleBot : public Component,
                  public IDamageable,
                  public IAlive,
                  public ICondition,
                  public IStrengthened {
    COMPONENT(SimpleBot, Component)
public:
    Ref<Humanoid> Controlled;
    Ref<WayPoint> TargetPoint;  // where he goes first
    bool PlayOnStart = true;

    // ---- His fight; times are in seconds and vary a little
    float FirstHideTime = 0;     // before he peeks for the first time
    float BeforeShootDelay = 0;  // out of cover, before he fires
    float ShootDuration = 0;
    float AfterShootDelay = 0;
    float ShelterDuration = 0;
    bool ShootAllBullets = false;  // at a mounted gun he fires a whole magazine
    float StayWithGrenadeTime = 2;
    float TeaseFactor = 0.2f;  // the share of his cycles in which he taunts
    int TeaseCount = 1;        // at most, in his whole life
    Ref<AnimatorClipListSO> TeaseList;
    Hook<> TeaseEvent;
    bool BurstIfTargetHide = true;
    Vec2 BurstDelayRange{0.02f, 0.03f}, AfterBurstShootDelayRange{0.15f, 0.25f};
    FactionData Faction;
    Ref<SelectableAttackTarget> SelfTarget;
    Ref<AttackTarget> EnemyTarget;  // he keeps it as long as it is active and hostile

    // ---- His health
    bool HeadshotEnable = true;
    float HeadshotMultiplier = 2.25f;
    Ref<BotBodyFire> Ignition;
    float Health = 100, MaxHealth = 100;
    float MinimumHealth = -1;  // if above 0, his health never drops below it
    Hook<> MinimumHealthReachedEvent;
    DamageClampConfig DamageClamp;
    Ref<ArmorDataSO> Armor;
    Ref<RagdollController> RagDoll;
    Hook<DamageData> DamageEvent, DeadEvent;
    Hook<> HeadshotEvent;

    // ---- Orders
    void Play();
    void Stop();
    bool BrainIsRun() const { return bool(_brainCor); }
    void StopCombat();
    void EnableCombat() { _canCombat = true; }
    void DisableCombat();
    void EnableReceiveDamage() { _canReceiveDamage = true; }
    void DisableReceiveDamage() { _canReceiveDamage = false; }
    void ActivateAttackTarget();
    void DisableAttackTarget();
    void ActivateGrenadeState();  // he throws in his next cycle
    void SetInitialHealth(float value) { Health = MaxHealth = value; }
    void ForceKill();
    void CancelTease();

    bool IsAlive() const override { return _isAlive; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !_isAlive; }
    void Strengthen(float health, float damage) override;

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    void TakeWeapons();
    int FindFreeSlot() const;
    void SetAiming(bool aims);
    void OnMove();

    // ---- Whom he fights
    void UpdateAttackTarget();
    bool IsValidEnemyTarget(const AttackTarget&) const;
    bool TargetIsHide() const;

    // ---- How he fights
    Routine Think();
    Routine LookForStand();
    Routine Fight();
    Routine ShootFromCover();
    Routine TakeFirstWeapon();
    Routine FireVolley();
    Routine FireBursts();
    Routine ReloadByChance();
    Routine ShootFromStand();
    Routine ThrowGrenade();
    Routine Tease();

    // ---- His end
    void LoseHealth(float value);
    void Die(const DamageData&);

    Ref<FollowTarget> _lookAtTarget;
    bool _isAlive = true, _canReceiveDamage = true, _canCombat = true;
    RoutineHandle _brainCor, _combatCor;
    bool _onShelterEntered = false;  // he has looked for a mounted gun in his first shelter
    Ref<WeaponStand> _weaponStand;
    Ref<Weapon> _firstWeapon;
    Ref<Weapon_PTPGrenade> _grenadeWeapon;
    bool _grenadeState = false, _grenadeIsCocked = false;
    int _teaseCounter = 0;
    bool _teaseState = false;
};
