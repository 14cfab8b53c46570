// Puts a skinned mesh on other bones of the same names: clothes on a character.
#pragma once
#include "engine/render/SkinnedMeshRenderer.h"

namespace SkinnedMeshSwapper {

// Puts the mesh on the bones at and below `root`. Bones without a counterpart there are left out: parts of
// the mesh that only they move stay where they were modelled.
void Place(SkinnedMeshRenderer& mesh, SceneObject& root, bool includeInactive);
void Place(SkinnedMeshRenderer& mesh, const std::vector<Ref<SceneObject>>& bones);

// A copy of the template's object below `parent`, on the bones of `root`.
Ref<SkinnedMeshRenderer> PlaceInstantiante(SceneObject& parent, const SkinnedMeshRenderer& original,
                                           SceneObject& root, bool includeInactive);

}  // namespace SkinnedMeshSwapper
