/*
 * Arms the soldier, starts and stops his mind and takes his damage. OnStarted gives him his
 * weapons before Play runs Think, which starts one fight after another in a routine of its own.
 * Orders and events cut these routines short from outside, so StopCombat, Stop and Die themselves
 * clear the input and poses a routine would leave behind. A hit goes through OnDamage to
 * LoseHealth and, if it kills, to Die.
 */
#include "game/enemies/simple/SimpleBot.h"

#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/HumanoidBodyPart.h"
#include "game/characters/body/RagdollController.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/events/GameEvents.h"

DESCRIBE(SimpleBot) {
    FIELDS(Controlled, TargetPoint, PlayOnStart, FirstHideTime, BeforeShootDelay, ShootDuration,
           AfterShootDelay, ShelterDuration, ShootAllBullets, StayWithGrenadeTime, TeaseFactor, TeaseCount,
           TeaseList, TeaseEvent, BurstIfTargetHide, BurstDelayRange, AfterBurstShootDelayRange, Faction,
           SelfTarget, HeadshotEnable, HeadshotMultiplier, Ignition, Health, IHealthChangedEvent,
           MinimumHealth, MinimumHealthReachedEvent, DamageClamp, Armor, RagDoll, DamageEvent, DeadEvent,
           HeadshotEvent);
    NEEDS(Controlled);
    METHODS(Play, Stop, StopCombat, EnableCombat, DisableCombat, EnableReceiveDamage, DisableReceiveDamage,
            ActivateAttackTarget, DisableAttackTarget, ActivateGrenadeState, SetInitialHealth, ForceKill,
            CancelTease);
}

// ---- Start
void SimpleBot::OnCreated() {
    Controlled->Initialize();
    // May be empty, so the fight code checks it before use. UpdateAttackTarget points it at the
    // enemy.
    _lookAtTarget = Controlled->Body->IKController->LookAtPoint->GetComponent<FollowTarget>();
    Controlled->Motion->MoveEvent.Add(this, &SimpleBot::OnMove);
}

void SimpleBot::OnStarted() {
    // Whatever health he has been given by now counts as full.
    MaxHealth = Health;
    TakeWeapons();
    if (PlayOnStart) Play();
}

void SimpleBot::TakeWeapons() {
    const Ref<Inventory>& inventory = Controlled->Inventory;
    // Only direct children are searched, and the first one with a weapon wins.
    for (SceneObject* child : Obj().Children())
        if (!_firstWeapon) _firstWeapon = child->GetComponent<Weapon>();
    if (_firstWeapon) {
        // Without an inventory slot he would drop the gun whenever he throws a grenade.
        if (int slot = FindFreeSlot(); slot > 0) inventory->SetToSlot(slot, _firstWeapon, true);
        Controlled->EquipController->ForceSelectWeapon(_firstWeapon);
    }
    // If slot 0 is already taken, he gets no grenade from here and _grenadeWeapon stays empty.
    if (!inventory || inventory->Slots.empty() || inventory->IsSlotContainsItem(0)) return;
    // The search includes inactive objects, as the grenade may be switched off until it is
    // activated below.
    _grenadeWeapon = inventory->Obj().GetComponentInChildren<Weapon_PTPGrenade>(Inactive::Include);
    if (!_grenadeWeapon) return;
    inventory->SetToSlot(0, _grenadeWeapon, true);
    _grenadeWeapon->Obj().SetActive(true);
    _grenadeWeapon->SetOwnerTransform(&Controlled->Obj());
}

// Slot 0 is reserved for the grenade.
int SimpleBot::FindFreeSlot() const {
    const Ref<Inventory>& inventory = Controlled->Inventory;
    for (int i = 1; inventory && i < inventory->SlotsCount(); ++i)
        if (!inventory->IsSlotContainsItem(i)) return i;
    // No inventory or no room: the caller's test for a slot above 0 then skips the storing, but he
    // still takes the gun in hand.
    return -1;
}

void SimpleBot::Strengthen(float health, float damage) {
    // Sets both values, so he ends up with full health: 60 of 100 strengthened by 1.5 becomes 90
    // of 90.
    SetInitialHealth(Health * health);
    for (SceneObject* child : Obj().Children())
        if (auto weapon = child->GetComponent<Weapon>()) weapon->DamageMultiplier *= damage;
    for (Weapon* taken : {_firstWeapon.Get(), static_cast<Weapon*>(_grenadeWeapon.Get())})
        if (taken) taken->DamageMultiplier *= damage;
}

// ---- Orders
void SimpleBot::SetAiming(bool aims) {
    if (const Ref<AimSolver>& aim = Controlled->Body->IKController->Aim) aim->SetEnabled(aims);
}

void SimpleBot::Play() {
    if (!_isAlive) return;
    SetAiming(true);
    StartRoutine(_brainCor, Think());
    // The post is used up by the exchange, so a later Play doesn't send him back there. If he is
    // already on his way, it is kept for the next Play.
    if (TargetPoint && !Controlled->Motion->InProcess())
        Controlled->GoTo(std::exchange(TargetPoint, nullptr));
}

void SimpleBot::Stop() {
    StopAllRoutines();
    Controlled->Motion->ForceStop();
    Controlled->Input->Shooting = false;
    // The order to throw is dropped too: he needs a new ActivateGrenadeState after this.
    if (_grenadeState) {
        Controlled->WeaponController->CancelMainAction();
        Controlled->EquipController->ForceHideWeapon(false);
        _grenadeState = _grenadeIsCocked = false;
    }
    SetAiming(false);
    StopCombat();
}

// A cocked grenade stays in his hand.
void SimpleBot::StopCombat() {
    // Only the fight ends. Think goes on and may start another once he is in cover, which is why
    // DisableCombat clears _canCombat first.
    StopRoutine(_combatCor);
    Controlled->Input->SetLookOut(false);
    if (!_grenadeIsCocked) Controlled->Input->Shooting = false;
    CancelTease();
}
void SimpleBot::DisableCombat() {
    _canCombat = false;
    StopCombat();
}
void SimpleBot::OnMove() {
    StopCombat();
    // StopCombat has already ended a taunt and its cutscene pose; this frees him from one set by
    // others, such as IdleBotBase.
    if (Controlled->IsInCutScene()) Controlled->RestoreFromCutsceneWithWeapon();
}

void SimpleBot::ActivateAttackTarget() {
    if (SelfTarget) SelfTarget->ActiveTarget();
}
void SimpleBot::DisableAttackTarget() {
    if (SelfTarget) SelfTarget->DisableTarget();
}
void SimpleBot::ActivateGrenadeState() {
    if (_grenadeWeapon) _grenadeState = true;
}
void SimpleBot::ForceKill() {
    OnDamage({.Type = DamageTypes::None, .Value = Health + 1, .HitObject = &Obj()});
}

void SimpleBot::OnFrame() {
    // The mounted gun follows the same look point as his eyes, until he dies.
    if (_weaponStand && _isAlive)
        _weaponStand->SetTarget(Controlled->Body->IKController->LookAtPoint->Position());
}

// ---- He is hurt
DamageResult SimpleBot::OnDamage(DamageData hit) {
    if (!_isAlive || !_canReceiveDamage) return DamageResult::Rejected;
    // The cap comes before armor and headshot, so a headshot can exceed it: if 20 points get
    // through the armor, the default multiplier makes them 45.
    hit.Value = DamageClamp.Cap(hit, MaxHealth);
    bool isHeadshot = HeadshotEnable && HumanoidBodyPart::IsHeadshot(hit);
    if (Armor) hit.Value = Armor->Absorb(hit);
    if (isHeadshot) hit.Value *= HeadshotMultiplier;
    if (Ignition) Ignition->TakeContact(hit, MaxHealth);
    hit.Phase = DamagePhase::Direct;
    LoseHealth(hit.Value);
    Controlled->Animation->HinRandom();
    DamageEvent.Invoke(hit);
    // A DamageEvent listener may have hurt him again and killed him; the second test keeps him
    // from dying twice.
    if (Health < 1 && _isAlive) {
        Health = 0;
        // Cleared before any death event, so a hit that arrives while he dies is rejected.
        _isAlive = false;
        if (isHeadshot) {
            hit.IsHeadshot = true;
            HeadshotEvent.Invoke();
            GameEvents::ActorHeadshotted.Raise();
        }
        Die(hit);
    }
    IHealthChangedEvent.Invoke(Health);
    return DamageResult::Applied;
}

void SimpleBot::LoseHealth(float value) {
    float before = Health;
    Health -= value;
    if (MinimumHealth <= 0 || Health > MinimumHealth) return;
    // With a minimum of 30, a hit of 40 on 50 leaves 30 and raises the event; the next hit changes
    // nothing and stays silent. Health that was below the minimum from the start, say 20, is not
    // raised to it.
    Health = std::min(before, MinimumHealth);
    if (Health != before) MinimumHealthReachedEvent.Invoke();
}

void SimpleBot::Die(const DamageData& hit) {
    // The mind goes first, or it could start a new fight after StopCombat.
    StopRoutine(_brainCor);
    StopCombat();
    // This must come before Shooting is cleared below, because letting go of the trigger is what
    // throws a cocked grenade.
    if (_grenadeState && _grenadeIsCocked && _grenadeWeapon) {
        _grenadeWeapon->ExplodeInHand();
        World::Destroy(_grenadeWeapon->Obj());
    } else {
        Controlled->EquipController->InterruptWeaponState();
    }
    Controlled->Motion->ForceStop();
    Controlled->Input->Shooting = false;
    SetAiming(false);
    DisableAttackTarget();
    if (RagDoll) RagDoll->Kill(hit);
    DeadEvent.Invoke(hit);
    GameEvents::ActorDead.Raise(hit);
    Controlled->Motion->Disable();
}
