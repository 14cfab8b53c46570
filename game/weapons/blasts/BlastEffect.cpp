#include "game/weapons/blasts/BlastEffect.h"

SceneObject* ShowBlastEffect(const Ref<Object>& effect, const SceneObject& source) {
    Quat upright = LookRotation(Flat(source.Forward()));
    if (auto* prefab = Cast<Prefab>(effect.Get())) {
        SceneObject& shown = prefab->Instantiate(source.Position(), upright);
        shown.SetActive(true);
        return &shown;
    }
    auto* child = Cast<SceneObject>(effect.Get());
    if (!child) return nullptr;
    child->SetParentKeepingWorld(nullptr);
    child->SetRotation(upright);
    child->SetActive(true);
    return child;
}
