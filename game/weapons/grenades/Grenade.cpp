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
    _trajectoryLengths.assign(_trajectory.size(), 0);
    for (size_t i = 1; i < _trajectory.size(); ++i)
        _trajectoryLengths[i] = _trajectoryLengths[i - 1] + Length(_trajectory[i] - _trajectory[i - 1]);
    _traveledLength = 0;
    _pointIndex = 0;
    _onEnd = false;
}

void Grenade::OnFrame() {
    if (_trajectory.empty() || _onEnd) return;
    if (_trajectoryLengths.back() > 0) {
        FlyAlong();
    } else {
        Obj().SetPosition(MoveToward(Obj().Position(), _trajectory.back(), FlyingSpeed * Time::Delta));
        if (SquaredDistance(Obj().Position(), _trajectory.back()) < 1e-10f) Complete();
    }
    if (_onEnd) return;
    float turn = FlyRotation * Time::Delta;
    Obj().SetLocalRotation(Normalized(Obj().LocalRotation() * Euler({turn, 2 * turn, turn})));
}

void Grenade::FlyAlong() {
    float total = _trajectoryLengths.back();
    _traveledLength = std::min(_traveledLength + FlyingSpeed * Time::Delta, total);
    while (_pointIndex + 2 < _trajectory.size() && _trajectoryLengths[_pointIndex + 1] < _traveledLength)
        ++_pointIndex;
    float begin = _trajectoryLengths[_pointIndex], end = _trajectoryLengths[_pointIndex + 1];
    float part = Clamp01(Divide(_traveledLength - begin, end - begin));
    Obj().SetPosition(Lerp(_trajectory[_pointIndex], _trajectory[_pointIndex + 1], part));
    if (_traveledLength >= total - 0.0001f) Complete();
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
}

void GasGrenade::Explosion() {
    SceneObject* effect = ShowBlastEffect(ExplosionEffect, Obj());
    auto cloud = effect ? effect->GetComponent<DamageArea>() : nullptr;
    if (!cloud) return;
    cloud->DamageInAll = Damage;
    cloud->Radius = ExplosionRadius;
}
