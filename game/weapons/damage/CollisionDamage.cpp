#include "game/weapons/damage/CollisionDamage.h"

#include "engine/physics/Physics.h"
#include "game/weapons/damage/IDamageable.h"

DESCRIBE(CollisionDamage) {
    FIELDS(DamageMask, EnableStayCollision, MinImpactSpeed, MaxImpactSpeed, BaseDamage, MaxDamage,
           HitCooldown, DebugLog, CollisionEvent);
}

void CollisionDamage::SetSettings(float minImpactSpeed, float maxImpactSpeed, float baseDamage,
                                  float maxDamage, float hitCooldown) {
    MinImpactSpeed = minImpactSpeed;
    MaxImpactSpeed = maxImpactSpeed;
    BaseDamage = baseDamage;
    MaxDamage = maxDamage;
    HitCooldown = hitCooldown;
}

void CollisionDamage::OnCollisionStay(const Contact& contact) {
    if (EnableStayCollision) TryHit(contact);
}

void CollisionDamage::TryHit(const Contact& contact) {
    SceneObject& other = contact.Other->Obj();
    if (Time::Now < _nextHitTime || !(LayerBit(other.Layer) & DamageMask)) return;
    float speed = Length(contact.RelativeVelocity);
    if (speed < MinImpactSpeed) return;
    auto victim = other.GetComponentInParent<IDamageable>();
    if (!victim) return;
    float part = Clamp01(Divide(speed - MinImpactSpeed, MaxImpactSpeed - MinImpactSpeed));
    DamageData damage{.Type = DamageTypes::Impact,
                      .Value = Lerp(BaseDamage, MaxDamage, part),
                      .Direction = Normalized(-contact.RelativeVelocity),
                      .Point = contact.Point,
                      .Normal = contact.Normal,
                      .Impulse = contact.Impulse,
                      .HitObject = &other};
    victim->OnDamage(damage);
    _nextHitTime = Time::Now + HitCooldown;
    CollisionEvent.Invoke();
    if (DebugLog) LogInfo(other, "CollisionDamage: {0}", damage.Describe());
}
