#include "game/weapons/grenades/PTPGrenade.h"

#include "engine/math/Random.h"
#include "game/weapons/blasts/BlastEffect.h"
#include "game/weapons/blasts/ExplosionUtil.h"
#include "game/weapons/grenades/Weapon_PTPGrenade.h"

DESCRIBE(PTPGrenade) {
    FIELDS(Damage, ExplosionRadius, ExplosionForce, FlySpeed, ParabolaHeight, TimerMode, ExplodeTimer,
           OnlyEffect, ExplosionEffect, BounceEnable, ExplosionEvent);
    METHODS(Throw, Explode);
}
DESCRIBE(ReturnPTPGrenade) {
    FIELDS(Grenade, Weapon, TimeToExplosion, EndFlyEvent);
    METHODS(Defuse);
}

// ---- The flight
void PTPGrenade::SetPoints(Vec3 start, Vec3 end) {
    _startPoint = start;
    _endPoint = end;
}

void PTPGrenade::OnFrame() {
    if (_throw) {
        if (_flyValue < 1) Fly();
        else if (BounceEnable) Bounce();
    }
    if (!TimerMode) return;
    ExplodeTimer -= Time::Delta;
    if (ExplodeTimer < 0) Explosion();
}

void PTPGrenade::Fly() {
    constexpr float kHalfTurn = 180 * kRadians;
    _flyValue = MoveToward(_flyValue, 1, FlySpeed * Time::Delta);
    float height = (_endPoint.y - _startPoint.y) / 2 + ParabolaHeight;
    Vec3 place = Lerp(_startPoint, _endPoint, _flyValue);
    Obj().SetPosition(place + Vec3{0, Clamp01(std::sin(kHalfTurn * _flyValue)) * height, 0});
    if (_flyValue >= 1 && !BounceEnable) OnEnd();
}

void PTPGrenade::Bounce() {
    constexpr float kFade = 2, kBeat = 8, kNearGround = 0.2f;  // the first two are per second
    if (_bounceHeight > 0) {
        _bounceHeight = MoveToward(_bounceHeight, 0, kFade * Time::Delta);
        _bouncePhase += kBeat * Time::Delta;
        float height = std::fabs(std::sin(_bouncePhase));
        Obj().SetPosition(_endPoint + Vec3{0, height * _bounceHeight, 0});
        bool touches = height < kNearGround;
        if (touches && !_appliedDropRotation) {
            auto any = [] { return float(Random::Range(0, 180)); };
            float x = any(), y = any(), z = any();
            Obj().SetLocalRotation(Normalized(Obj().LocalRotation() * Euler({x, y, z})));
        }
        _appliedDropRotation = touches;
        if (_bounceHeight <= 0) OnEnd();
    } else {
        Quat lying = AxisAngle({0, 0, 1}, 90);
        Obj().SetRotation(Slerp(Obj().Rotation(), lying, Clamp01(5 * Time::Delta)));
    }
}

void PTPGrenade::OnEnd() {
    if (!TimerMode) Explosion();
}

void PTPGrenade::Explosion() {
    if (std::exchange(_hasExploded, true)) return;
    ShowBlastEffect(ExplosionEffect, Obj());
    if (!OnlyEffect)
        ExplosionUtil::Explosion({.Position = Obj().Position(),
                                  .Radius = ExplosionRadius,
                                  .Damage = Damage * DamageMultiplier,
                                  .Force = ExplosionForce,
                                  .CastToTargets = true,
                                  .Except = &Obj(),
                                  .Base = {.ByGrenade = true}});
    ExplosionEvent.Invoke();
    World::Destroy(Obj());
}

// ---- The one that can be thrown back
void ReturnPTPGrenade::OnCreated() {
    _timer = TimeToExplosion;
    if (Weapon) Weapon->EjectedPrefab = Grenade;
}

void ReturnPTPGrenade::OnFrame() {
    if (Weapon && Weapon->Obj().Parent() != &Obj()) return Defuse();  // a soldier has taken it
    PTPGrenade::OnFrame();
}

void ReturnPTPGrenade::Defuse() {
    StopAllRoutines();
    World::Destroy(Obj());
}

void ReturnPTPGrenade::OnEnd() {
    EndFlyEvent.Invoke();
    StartRoutine(Tick());
}

Routine ReturnPTPGrenade::Tick() {
    for (_timer = TimeToExplosion; _timer > 0; _timer -= Time::Delta) co_await NextFrame{};
    if (Grenade) {
        SceneObject& live = Grenade->Instantiate(Obj().Position(), Obj().Rotation());
        live.SetActive(true);
        if (auto grenade = live.GetComponent<PTPGrenade>()) {
            grenade->DamageMultiplier = DamageMultiplier;
            grenade->Explode();
        }
    }
    World::Destroy(Obj());
}
