#include "game/weapons/breakables/DestructablePartials.h"

#include "engine/physics/Collider.h"

DESCRIBE(DestructablePartialPart) {}
DESCRIBE(DestructablePartialObject) {
    FIELDS(Parts);
}
DESCRIBE(DestructablePartialRoot) {
    FIELDS(NormalView);
}
DESCRIBE(DestructablePartialDoor) {}
DESCRIBE(DestructablePartialChild_Impulse) {
    FIELDS(DestroyEffectPrefab, Health, ImpulseAsDamage, ImpulseDamageBarrier);
}
DESCRIBE(DestructablePartialDoorPart) {}

// ---- The whole
void DestructablePartialObject::OnCreated() {
    for (auto& part : Parts)
        if (part) OnPartInit(*part);
}

DamageResult DestructablePartialRoot::OnDamage(DestructablePartialPart& struck, const DamageData&) {
    if (std::exchange(_isDestructed, true)) return DamageResult::Applied;
    if (NormalView) NormalView->SetEnabled(false);
    for (auto& part : Parts)
        if (part && part.Get() != &struck) part->Activate();
    return DamageResult::Applied;
}

// ---- Its parts
void DestructablePartialPart::Init(DestructablePartialObject& owner) {
    Owner = &owner;
}

DamageResult DestructablePartialPart::OnDamage(DamageData damage) {
    return Owner ? Owner->OnDamage(*this, damage) : DamageResult::Rejected;
}

void DestructablePartialChild_Impulse::Init(DestructablePartialObject& owner) {
    DestructablePartialPart::Init(owner);
    _renderer = Obj().GetComponent<MeshRenderer>();
    if (_renderer) _renderer->SetEnabled(false);
    if (auto collider = Obj().GetComponent<Collider>()) collider->SetEnabled(true);
}

void DestructablePartialChild_Impulse::Activate() {
    if (_renderer) _renderer->SetEnabled(true);
    if (auto collider = Obj().GetComponent<Collider>()) collider->SetEnabled(true);
}

DamageResult DestructablePartialChild_Impulse::OnDamage(DamageData damage) {
    DamageResult result = DestructablePartialPart::OnDamage(damage);
    if (_isComplete) return result;
    if (ImpulseAsDamage) Health -= damage.Impulse;
    else if (damage.Impulse >= ImpulseDamageBarrier) Health -= damage.Value;
    if (Health >= 1) {
        Activate();  // the hit that revealed the other parts must show this one too
        return result;
    }
    Health = 0;
    _isComplete = true;
    if (DestroyEffectPrefab) DestroyEffectPrefab->Instantiate(Obj().Position(), Obj().Rotation());
    Obj().SetActive(false);
    return result;
}
