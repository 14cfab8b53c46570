#include "game/weapons/breakables/DestructableObject.h"

#include "engine/physics/Physics.h"

DESCRIBE(DestructableObject) {
    FIELDS(Health, NormalView, DestroyView, DestroyEvent);
    METHODS(SetSelfToNormalView);
}
DESCRIBE(DestructableImpulseObjectParticle) {
    FIELDS(DestructParticle, IsNormalView);
}
DESCRIBE(DestructableObjectOptimizer) {
    FIELDS(OnFirstHit);
}

DamageResult DestructableObject::OnDamage(DamageData damage) {
    if (_isDestroyed) return DamageResult::Rejected;
    Health -= damage.Value;
    if (Health >= 1) return DamageResult::Applied;
    Health = 0;
    _isDestroyed = true;
    OnDestructed(damage);
    DestroyEvent.Invoke();
    return DamageResult::Applied;
}

void DestructableObject::OnDestructed(const DamageData&) {
    if (NormalView) NormalView->SetActive(false);
    if (DestroyView) DestroyView->SetActive(true);
}

// ---- Worn down by pushes
void DestructableImpulseObjectParticle::OnStarted() {
    if (!NormalView && IsNormalView) SetSelfToNormalView();
}

DamageResult DestructableImpulseObjectParticle::OnDamage(DamageData damage) {
    damage.Value = damage.Impulse;
    bool wasWhole = !IsDestroyed();
    DamageResult result = DestructableObject::OnDamage(damage);
    if (wasWhole && IsDestroyed() && DestructParticle)
        DestructParticle->Instantiate(damage.Point, LookRotation(damage.Normal));
    return result;
}

// ---- The stand-in
void DestructableObjectOptimizer::OnCreated() {
    for (SceneObject* child : Obj().Children()) {
        childs.push_back(child);
        child->SetActive(false);
    }
}

DamageResult DestructableObjectOptimizer::OnDamage(DamageData damage) {
    constexpr float kRadius = 0.01f, kFar = 10000;
    // Blasts and fires have no direction in which to look for something behind: the details take the hit.
    bool isAround = damage.Type == DamageTypes::Explosion || damage.Direction == Vec3{};
    if (isAround && Reveal()) {
        for (auto& detail : Obj().GetComponentsInChildren<IDamageable>())
            if (detail && detail.Target() != this) detail->OnDamage(damage);
        return DamageResult::Applied;
    }
    auto behind = Physics::SphereCast(damage.Point, kRadius, damage.Direction, kFar);
    if (!behind) return DamageResult::Applied;
    auto next = behind->Object->GetComponent<IDamageable>();
    if (next && next.Target() != this) next->OnDamage(damage);
    Reveal();
    return DamageResult::Applied;
}

bool DestructableObjectOptimizer::Reveal() {
    if (std::exchange(_isRevealed, true)) return false;  // details that were shot away stay away
    OnFirstHit.Invoke();
    for (auto& child : childs)
        if (child) child->SetActive(true);
    return true;
}
