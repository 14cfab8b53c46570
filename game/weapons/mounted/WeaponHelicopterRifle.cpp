#include "game/weapons/mounted/WeaponHelicopterRifle.h"

#include "engine/math/Random.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/impacts/BulletTracer.h"
#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(WeaponHelicopterRifle) {
    FIELDS(BulletTracer, Damage, ShotDelay, CanSwitchFireMode, FireMode, BurstShotDelayMultiplier, BurstDelay,
           BurstCount, Bullets, BulletMax, ShootPoint);
    METHODS(SwitchFireMode, SelectFireMode);
}

void WeaponHelicopterRifle::SelectFireMode(int modeIndex) {
    if (CanSwitchFireMode) FireMode = FireModeTypes(modeIndex);
}

void WeaponHelicopterRifle::OnFrame() {
    if (!ActionActive() || Bullets <= 0) return;
    bool bursts = FireMode == FireModeTypes::Burst;
    double due = _lastShotTime + ShotDelay * (bursts ? BurstShotDelayMultiplier : 1);
    if (!Reached(due)) return;
    if (--Bullets == 0 && IgnoreConsumption()) Bullets = BulletMax;
    OneShoot();
    bool pauses = bursts && Bullets % std::max(BurstCount, 1) == 0;
    _lastShotTime = ShotTime(due) + (pauses ? BurstDelay : 0);
    ShootEvent.Invoke();
}

void WeaponHelicopterRifle::OneShoot() {
    constexpr float kFarthest = 10000, kMissLength = 100;
    const SceneObject& muzzle = ShootPoint ? *ShootPoint : Obj();
    Vec3 from = muzzle.Position(), way = muzzle.Forward(), end = from + way * kMissLength;
    if (auto hit = Physics::Ray(from, way, kFarthest)) {
        end = hit->Point;
        if (auto victim = hit->BodyObject->GetComponentInParent<IDamageable>())
            victim->OnDamage({.Type = DamageTypes::None,
                              .Value = Random::Range(0.85f, 1.f) * float(Damage) * DamageMultiplier,
                              .Direction = way,
                              .Point = hit->Point,
                              .Normal = hit->Normal,
                              .HitObject = hit->Object});
        MaterialImpactManager::Impact(*hit);
    }
    if (!BulletTracer) return;
    SceneObject& streak = BulletTracer->Instantiate(from, {});
    if (auto tracer = streak.GetComponent<::BulletTracer>()) tracer->Init(from, end);
}
