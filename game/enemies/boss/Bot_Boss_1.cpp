#include "game/enemies/boss/Bot_Boss_1.h"

#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"

DESCRIBE(Bot_Boss_1) {
    FIELDS(Controlled, Health, MaxHealth, IHealthChangedEvent, DeadEvent, DamageEvent, TargetPoint,
           RotationSpeed, ShootTime, StayTime, MinimumShootTimeBeforChangePosition);
    NEEDS(Controlled);
    METHODS(SetNextWayPoint, ChangePosition);
}

void Bot_Boss_1::Strengthen(float health, float damage) {
    Health *= health;
    MaxHealth *= health;
    if (_weapon) _weapon->DamageMultiplier *= damage;
}

void Bot_Boss_1::OnCreated() {
    Controlled->Initialize();
    _weapon = Obj().GetComponentInChildren<Weapon>();
}
void Bot_Boss_1::OnStarted() {
    Controlled->EquipController->ForceSelectWeapon(_weapon);
}

// ---- Where he fights
void Bot_Boss_1::SetNextWayPoint(Ref<WayPoint> point) {
    _nextWayPoint = point;
    _needChangePosition = true;
}
void Bot_Boss_1::ChangePosition() {
    if (std::exchange(_needChangePosition, false)) TargetPoint = _nextWayPoint;
}

// ---- How he fights
void Bot_Boss_1::OnFrame() {
    if (_isDead) return;
    HumanoidMotion& motion = *Controlled->Motion;
    bool setsOut = std::exchange(_wasOff, false) || motion.GetCurrentTarget() != TargetPoint;
    if (TargetPoint && setsOut) {
        Controlled->Input->Shooting = false;
        motion.MoveToPoint(TargetPoint);
    }
    if (motion.State != HumanoidMotion::MotionState::Destination) {
        Controlled->Input->Shooting = false;
        return;
    }
    FaceAim();
    FireOrRest();
    if (!_needChangePosition || _shootTimer <= MinimumShootTimeBeforChangePosition) return;
    _shootTimer = _stayTimer = 0;
    Controlled->Input->Shooting = false;
    ChangePosition();
}

void Bot_Boss_1::FaceAim() {
    constexpr float kAimed = 20;  // degrees
    Vec3 way = Flat(Controlled->Body->IKController->LookAtPoint->Position() - Obj().Position());
    _bodyAimed = Angle(Flat(Obj().Forward()), way) <= kAimed;
    if (!_bodyAimed)
        Obj().SetRotation(Slerp(Obj().Rotation(), LookRotation(way), Clamp01(Time::Delta * RotationSpeed)));
}

void Bot_Boss_1::FireOrRest() {
    if (_shootTimer < ShootTime) {
        _shootTimer += Time::Delta;
        Controlled->Input->Shooting = _bodyAimed;
        return;
    }
    Controlled->Input->Shooting = false;
    _stayTimer += Time::Delta;
    if (_stayTimer >= StayTime) _shootTimer = _stayTimer = 0;
}

// ---- His end
DamageResult Bot_Boss_1::OnDamage(DamageData hit) {
    if (!IsAlive()) return DamageResult::Rejected;
    Health -= hit.Value;
    Controlled->Animation->HinRandom();
    DamageEvent.Invoke(hit);
    IHealthChangedEvent.Invoke(Health);
    if (Health >= 1 || std::exchange(_isDead, true)) return DamageResult::Applied;
    Health = 0;
    Controlled->Motion->ForceStop();
    Controlled->Input->Shooting = false;
    DeadEvent.Invoke(hit);
    return DamageResult::Applied;
}
