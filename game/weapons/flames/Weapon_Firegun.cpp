#include "game/weapons/flames/Weapon_Firegun.h"

#include "engine/math/Random.h"
#include "game/core/events/GameEvents.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/impacts/BulletTracer.h"
#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(Weapon_Firegun) {
    FIELDS(BulletTracer, FireDot, FireProbability, Damage, Spray, Spread, ShotDelay, ShootDistance,
           DamageDecay, BuckshotMin, BuckshotMax);
}

void Weapon_Firegun::OnFrame() {
    double due = _lastShotTime + ShotDelay;
    if (!ActionActive() || Bullets <= 0 || !Reached(due)) return;
    --Bullets;
    _lastShotTime = ShotTime(due);
    constexpr float kAhead = 100, kWidest = 20;
    float width = Spray * (kWidest - Clamp01(Spread) * kWidest);
    for (int i = Random::Range(BuckshotMin, std::max(BuckshotMax, BuckshotMin + 1)); i > 0; --i) {
        Vec2 a = Random::InDisc(), b = Random::InDisc();
        SendPellet(Rotate(Muzzle().Rotation(), {width * a.x * b.x, width * a.y * b.y, kAhead}));
    }
    ShootEvent.Invoke();
}

void Weapon_Firegun::SendPellet(Vec3 way) {
    constexpr float kFarthest = 10000, kMissLength = 100;
    Vec3 from = Muzzle().Position(), end = from + Normalized(way) * kMissLength;
    if (auto hit = Physics::Ray(from, way, kFarthest)) {
        end = hit->Point;
        Burn(*hit, from);
    }
    if (!BulletTracer) return;
    SceneObject& streak = BulletTracer->Instantiate(from, {});
    if (auto tracer = streak.GetComponent<BulletTracerShort>()) tracer->Init(from, end);
}

void Weapon_Firegun::Burn(const Hit& hit, Vec3 from) {
    if (auto victim = hit.BodyObject->GetComponentInParent<IDamageable>()) {
        float decay = DamageDecay.At(Clamp01(Divide(hit.Distance, ShootDistance)));
        DamageData damage{.Type = DamageTypes::Shotgun,
                          .Value = decay * Random::Range(0.85f, 1.f) * float(Damage) * DamageMultiplier,
                          .Direction = Normalized(hit.Point - from),
                          .Point = hit.Point,
                          .Normal = hit.Normal,
                          .HitObject = hit.Object};
        victim->OnDamage(damage);
        if (Random::Range(0.f, 100.f) < FireProbability) {
            damage.Type = DamageTypes::Fire;
            damage.Value = 0;
            damage.Phase = DamagePhase::Contact;  // only contact with fire can ignite a victim
            victim->OnDamage(damage);
        }
        GameEvents::WeaponHitWithDamage.Raise(this, OwnerID);
    }
    MaterialImpactManager::Impact(hit);
    GameEvents::WeaponHit.Raise(hit.Surface);
    if (!FireDot) return;
    constexpr float kAbove = 0.01f;
    SceneObject& mark = FireDot->Instantiate(hit.Point + hit.Normal * kAbove, LookRotation(hit.Normal));
    mark.SetParentKeepingWorld(hit.Object.Get());
}
