#include "game/player/AttackTarget.h"

DESCRIBE(AttackTarget) {
    FIELDS(Tag, Active, _aimTransform);
}

void AttackTarget::AddPotentialDamageSource(Ref<SceneObject> source) {
    auto& all = _potentialDamageSources;
    if (!source || std::find(all.begin(), all.end(), source) != all.end()) return;
    all.push_back(source);
    if (all.size() == 1) PotentialDamageStateChanged.Raise(true);
}

void AttackTarget::RemovePotentialDamageSource(Ref<SceneObject> source) {
    if (std::erase(_potentialDamageSources, source) && !PotentialDamageExists())
        PotentialDamageStateChanged.Raise(false);
}

void AttackTarget::ClearPotentialDamageSources() {
    if (!PotentialDamageExists()) return;
    _potentialDamageSources.clear();
    PotentialDamageStateChanged.Raise(false);
}
