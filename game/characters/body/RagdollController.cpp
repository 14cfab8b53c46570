#include "game/characters/body/RagdollController.h"

#include "engine/animation/Animator.h"
#include "engine/math/Random.h"
#include "game/core/Layers.h"

DESCRIBE(RagdollController) {
    FIELDS(Body, MainPart);
    METHODS(Kill, ApplyVelocity, Disable, SetPhysicMaterial);
}
DESCRIBE(RagdollControllerConfig) {
    FIELDS(DeadDrag, DeadDragTime, DefaultForce, ImpactForceTable);
}

void RagdollController::OnCreated() {
    if (!Body) Body = Obj().GetComponentInParent<Ragdoll>(Inactive::Include);
}

void RagdollController::Kill(DamageData hit) {
    if (Body) StartRoutine(Die(std::move(hit)));
}

Routine RagdollController::Die(DamageData hit) {
    if (auto animator = Body->Obj().GetComponent<Animator>()) animator->SetEnabled(false);
    // At once, with his feet and his pack: his stiff body would hold up the car that he stood on.
    for (const Ref<Collider>& part : Body->Obj().GetComponentsInChildren<Collider>())
        if (int layer = part->Obj().Layer; layer == Layers::Actors || layer == Layers::Player)
            Layers::LetLie(part->Obj(), Layers::Fallen);
    co_await NextFrame{};
    Body->Fall();
    if (_velocity) ApplyVelocity(*std::exchange(_velocity, std::nullopt));
    ApplyForce(hit);
}

void RagdollController::ApplyForce(DamageData hit) {
    constexpr float kFastest = 15;   // metres per second; a light limb that is thrown harder leaves its joint
    constexpr float kHardest = 600;  // newton seconds; a rolling rock would throw him out of the valley
    Vec3 push = MoveToward({}, hit.Direction * hit.Impulse, kHardest);
    if (hit.HitObject)
        for (const Ref<Rigidbody>& limb : RagdollParts())
            if (limb && &limb->Obj() == hit.HitObject.Get())
                limb->AddForce(MoveToward({}, push * Random::Range(0.75f, 1.25f), kFastest * limb->Mass),
                               ForceMode::Impulse);
    Ref<Rigidbody> main = MainPart || RagdollParts().empty() ? MainPart : RagdollParts()[0];
    if (main) main->AddForceAt(push * Random::Range(0.75f, 1.25f), hit.Point, ForceMode::Impulse);
}

void RagdollController::ApplyVelocity(Vec3 velocity) {
    if (!Body) return;
    if (!Body->IsFallen()) _velocity = velocity;
    else
        for (const Ref<Rigidbody>& limb : RagdollParts())
            if (limb) limb->SetVelocity(velocity);
}

void RagdollController::Disable() {
    if (!Body) return;
    Body->Stand();
    if (auto animator = Body->Obj().GetComponent<Animator>()) animator->SetEnabled(true);
}

void RagdollController::SetPhysicMaterial(Ref<SurfaceMaterial> material) {
    if (!Body) return;
    for (const Ref<Rigidbody>& limb : RagdollParts()) {
        auto collider = limb ? limb->Obj().GetComponent<Collider>() : nullptr;
        if (!collider) continue;
        collider->Surface = material;
        collider->Changed();
    }
}

float RagdollControllerConfig::GetImpactForce(const DamageType& type) const {
    for (const ImpactForceData& entry : ImpactForceTable)
        if (entry.DamageType == type) return entry.Force;
    return DefaultForce;
}
