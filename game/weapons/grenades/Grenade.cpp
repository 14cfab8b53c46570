#include "game/weapons/grenades/Grenade.h"

#include "game/core/events/GameEvents.h"
#include "game/weapons/blasts/BlastEffect.h"
#include "game/weapons/blasts/DamageArea.h"
#include "game/weapons/blasts/ExplosionUtil.h"
#include "game/weapons/blasts/SpreadingFire.h"

DESCRIBE(Grenade) {
    FIELDS(FlyingSpeed, FlyRotation, ExplosionRadius, ExplosionForce, Damage, DestructionTier,
           ExplosionEffect, MoveEndEvent, ExplosionEvent);
}
DESCRIBE(FireGrenade) {}
DESCRIBE(GasGrenade) {}

// ---- The flight
void Grenade::SetTrajectory(std::vector<Vec3> points) {
    _trajectory = std::move(points);
    _nextPoint = 0;
    _onEnd = false;
}

void Grenade::OnFrame() {
    if (_trajectory.empty() || _onEnd) return;
    FlyOn(FlyingSpeed * Time::Delta);
    if (_nextPoint == _trajectory.size()) return Complete();
    float turn = FlyRotation * Time::Delta;
    Obj().SetLocalRotation(Normalized(Obj().LocalRotation() * Euler({turn, 2 * turn, turn})));
}

void Grenade::FlyOn(float metres) {
    Vec3 place = Obj().Position();
    for (; _nextPoint < _trajectory.size(); ++_nextPoint) {
        Vec3 next = _trajectory[_nextPoint];
        float left = Length(next - place);
        place = MoveToward(place, next, metres);
        if (left > metres) break;
        metres -= left;
    }
    Obj().SetPosition(place);
}

void Grenade::Complete() {
    _onEnd = true;
    MoveEndEvent.Invoke();
    OnEnd();
}

void Grenade::OnEnd() {
    StartRoutine(ExplodeNextFrame());
}

Routine Grenade::ExplodeNextFrame() {
    co_await NextFrame{};
    Explosion();
    World::Destroy(Obj());
}

// ---- Its end
void Grenade::Explosion() {
    ExplosionEvent.Invoke();
    ShowBlastEffect(ExplosionEffect, Obj());
    ExplosionUtil::Explosion({.Position = Obj().Position(),
                              .Radius = ExplosionRadius,
                              .Damage = Damage,
                              .Force = ExplosionForce,
                              .Except = &Obj(),
                              .Base = {.DestructionTier = DestructionTier, .ByGrenade = true}});
    GameEvents::Explosion.Raise(Obj().Position());
}

void FireGrenade::Explosion() {
    SceneObject* effect = ShowBlastEffect(ExplosionEffect, Obj());
    auto fire = effect ? effect->GetComponent<SpreadingFire>() : nullptr;
    if (!fire) return;
    fire->SummaryDamage = Damage;
    fire->Radius = ExplosionRadius;
    if (auto area = effect->GetComponent<DamageArea>()) area->ByGrenade = true;
}

void GasGrenade::Explosion() {
    SceneObject* effect = ShowBlastEffect(ExplosionEffect, Obj());
    auto cloud = effect ? effect->GetComponent<DamageArea>() : nullptr;
    if (!cloud) return;
    cloud->DamageInAll = Damage;
    cloud->Radius = ExplosionRadius;
    cloud->ByGrenade = true;
}
