#include "game/weapons/blasts/ExplodingObject.h"

#include "engine/math/Random.h"
#include "game/weapons/blasts/ExplosionUtil.h"
#include "game/weapons/targets/PhysicsEffectors.h"

DESCRIBE(ExplodingObject) {
    FIELDS(CanReceiveDamage, DestroyAfterExplode, DetachableObject, SpawnObject, ActivateOnExplode,
           ExplosionPivot, Radius, Damage, Force, GetBlinker, ExplosionShaker, ExplosionEvent);
    METHODS(Planted, Explode);
}
DESCRIBE(ExplodingGasObject) {
    FIELDS(ThrustEffector);
}

DamageResult ExplodingObject::OnDamage(DamageData damage) {
    if (!CanReceiveDamage) return DamageResult::Rejected;
    ApplyDamage(std::move(damage));
    return DamageResult::Applied;
}

void ExplodingObject::Planted() {
    if (GetBlinker) GetBlinker->SetActive(true);
}

void ExplodingObject::Explode() {
    if (!std::exchange(_isAlive, false)) return;
    Pose place = ExplosionPivot ? ExplosionPivot->Pose() : Obj().Pose();
    if (DetachableObject) DetachableObject->SetParentKeepingWorld(nullptr);
    if (SpawnObject) SpawnObject->Instantiate(place.Position, place.Rotation);
    if (ActivateOnExplode) ActivateOnExplode->SetActive(true);
    if (ExplosionShaker) ExplosionShaker->Shake();
    ExplosionUtil::Explosion(
        {.Position = place.Position, .Radius = Radius, .Damage = Damage, .Force = Force, .Except = &Obj()});
    ExplosionEvent.Invoke();
    ConditionEvent.Raise(this);
    if (DestroyAfterExplode) World::Destroy(Obj());
}

// ---- The gas bottle
void ExplodingGasObject::OnCreated() {
    if (ThrustEffector) ThrustEffector->StopEvent.Add(this, &ExplodingGasObject::Explode);
}

void ExplodingGasObject::ApplyDamage(DamageData damage) {
    if (!IsAlive() || damage.Type == DamageTypes::Gas) return;
    if (damage.Type == DamageTypes::Explosion || !ThrustEffector) {
        if (ThrustEffector) ThrustEffector->StopEvent.RemoveAll(this);
        return Explode();
    }
    if (std::exchange(_thrust, true)) return;
    // The jet leaves the hole a little aside, so that the bottle spins.
    float side = SignedAngle(damage.Normal, -damage.Direction) >= 0 ? 1 : -1;
    float turn = side * float(Random::Range(45, 60));
    SceneObject& jet = ThrustEffector->Obj();
    jet.SetPosition(damage.Point);
    jet.SetRotation(LookRotation(Rotate(AxisAngle({0, 1, 0}, turn), damage.Normal)));
    ThrustEffector->Activate();
}
