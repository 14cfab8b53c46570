#include "game/weapons/breakables/grid/GridDestructionBlock.h"

#include "engine/audio/AudioSource.h"
#include "engine/math/Random.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/MeshRenderer.h"

DESCRIBE(GridDestructionBlock) {
    FIELDS(OverrideFromOwner, DestructionTier, DamageFilterType, DamageFilter, DestroyOfFireContact,
           CanIgnition, IsAnchored, IsIndestructible, Neighbors, Parts, DestroyEffectPrefab,
           DropAsRigidbodyChance, DebrisImpulse, DestroyedEvent);
}

void GridDestructionBlock::Init(GridDestructionObject& owner) {
    _owner = &owner;
    if (!OverrideFromOwner) return;
    DestructionTier = owner.DestructionTier;
    DamageFilterType = owner.DamageFilterType;
    DamageFilter = owner.DamageFilter;
    DestroyOfFireContact = owner.DamageOfFireContact;
}

DamageResult GridDestructionBlock::OnDamage(DamageData damage) {
    if (!_owner) {
        LogError(*this, "Block not inited");
        return DamageResult::Rejected;
    }
    bool isListed = DamageFilter.Contains(damage.Type);
    bool counts = DamageFilterType == DamageFilterTypes::Include ? isListed : !isListed;
    if (_isDestroyed || IsIndestructible || !counts) return DamageResult::Rejected;
    if (damage.Type == DamageTypes::Explosion) {  // destroys the whole block, whatever the tiers
        for (auto& part : Parts)
            if (part) World::Destroy(*part);
        Parts.clear();
        DebrisImpulse *= 3;
        DestroyBlock(GridBlockDestroyReason::Damage, false);
    } else {
        if (damage.DestructionTier < DestructionTier) return DamageResult::Rejected;
        if (damage.Phase == DamagePhase::Contact && !DestroyOfFireContact) {
            _owner->ReportBlockDamaged(damage);
            return DamageResult::Rejected;
        }
        OnBurnDamage();
    }
    _owner->ReportBlockDamaged(damage);
    return DamageResult::Applied;
}

void GridDestructionBlock::OnBurnDamage() {
    if (!DestroyNextPart()) DestroyBlock(GridBlockDestroyReason::Damage, true);
}

bool GridDestructionBlock::DestroyNextPart() {
    if (Parts.empty()) return false;
    if (auto part = Parts.back()) {
        ShowBreak(part->Position());
        World::Destroy(*part);
    }
    Parts.pop_back();
    return true;
}

void GridDestructionBlock::ShowBreak(Vec3 place) {
    if (!DestroyEffectPrefab) return;
    auto sound = DestroyEffectPrefab->Instantiate(place, {}).GetComponent<AudioSource>();
    if (sound && _owner && !_owner->MaySound()) sound->Stop();
}

// ---- Its end
void GridDestructionBlock::DestroyBlock(GridBlockDestroyReason reason, bool withEffect) {
    if (std::exchange(_isDestroyed, true)) return;
    if (reason == GridBlockDestroyReason::Damage) OnDestroyCompletely(withEffect);
    Destroyed.Raise(reason);
    DestroyedEvent.Invoke();
}

void GridDestructionBlock::CollapseTo(SceneObject& group) {
    Obj().SetParentKeepingWorld(&group);
    DestroyBlock(GridBlockDestroyReason::Collapse, false);
}

void GridDestructionBlock::OnDestroyCompletely(bool withEffect) {
    if (_owner && _owner->SetDestroyedLayer) Obj().Layer = _owner->DestroyedLayer;
    if (withEffect) ShowBreak(Obj().Position());
    auto renderer = Obj().GetComponentInChildren<MeshRenderer>();
    if (renderer && Random::Chance(DropAsRigidbodyChance)) {
        renderer->CastsShadow = false;
        return BecomeDebris();
    }
    if (renderer) renderer->SetEnabled(false);
    if (auto collider = Obj().GetComponent<Collider>()) collider->SetEnabled(false);
}

void GridDestructionBlock::BecomeDebris() {
    if (!Obj().GetComponent<Collider>()) Obj().AddComponent<BoxCollider>();
    auto body = Obj().AddComponent<Rigidbody>();
    if (DebrisImpulse > 0) {
        Vec3 way = Random::Direction(), axis = Normalized(Cross(way, Random::Direction()));
        body->AddForce(way * DebrisImpulse, ForceMode::VelocityChange);
        body->AddTorque(axis * (DebrisImpulse * Random::Range(0.4f, 1.2f)), ForceMode::VelocityChange);
    }
    World::Destroy(*this);
}
