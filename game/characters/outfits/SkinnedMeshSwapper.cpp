#include "game/characters/outfits/SkinnedMeshSwapper.h"

namespace SkinnedMeshSwapper {

static void Collect(SceneObject& bone, bool includeInactive, std::vector<Ref<SceneObject>>& bones) {
    if (!includeInactive && !bone.Active()) return;
    bones.push_back(&bone);
    for (SceneObject* child : bone.Children()) Collect(*child, includeInactive, bones);
}

void Place(SkinnedMeshRenderer& mesh, SceneObject& root, bool includeInactive) {
    std::vector<Ref<SceneObject>> bones;
    Collect(root, includeInactive, bones);
    Place(mesh, bones);
}

// If several bones have the same name, the last one is used.
void Place(SkinnedMeshRenderer& mesh, const std::vector<Ref<SceneObject>>& bones) {
    if (!mesh.Bones) return;
    std::map<std::string_view, Ref<SceneObject>> byName;
    for (const Ref<SceneObject>& bone : bones)
        if (bone) byName[bone->Name] = bone;
    auto placed = std::make_shared<SkinnedMeshRenderer::SharedBones>();  // the old figure keeps its own bones
    for (const Ref<SceneObject>& bone : mesh.Bones->Objects) {
        auto found = bone ? byName.find(bone->Name) : byName.end();
        placed->Objects.push_back(found == byName.end() ? nullptr : found->second);
    }
    mesh.Bones = placed;
}

Ref<SkinnedMeshRenderer> PlaceInstantiante(SceneObject& parent, const SkinnedMeshRenderer& original,
                                           SceneObject& root, bool includeInactive) {
    SceneObject& copy = World::Copy(original.Obj(), &parent);
    copy.SetLocalPosition({});
    copy.SetLocalRotation({});
    auto mesh = copy.GetComponent<SkinnedMeshRenderer>();
    mesh->Mesh = original.Mesh;
    mesh->Bones = original.Bones;
    Place(*mesh, root, includeInactive);
    return mesh;
}

}  // namespace SkinnedMeshSwapper
