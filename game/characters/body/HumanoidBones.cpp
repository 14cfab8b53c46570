#include "game/characters/body/HumanoidBones.h"

DESCRIBE(HumanoidBones) {
    FIELDS(RootBone, Bones);
    METHODS(FillBones);
}

static void Collect(SceneObject& bone, std::vector<Ref<SceneObject>>& bones) {
    if (!bone.ActiveSelf()) return;
    bones.push_back(&bone);
    for (SceneObject* child : bone.Children()) Collect(*child, bones);
}
void HumanoidBones::FillBones() {
    Bones.clear();
    Collect(RootBone ? *RootBone : Obj(), Bones);
}
void HumanoidBones::Init() {
    if (Bones.empty()) FillBones();
    _bonesMap.clear();
    for (const Ref<SceneObject>& bone : Bones)
        if (bone) _bonesMap.emplace(bone->Name, bone);
}
Ref<SceneObject> HumanoidBones::GetBoneByName(const std::string& name) const {
    auto found = _bonesMap.find(name);
    return found == _bonesMap.end() ? nullptr : found->second;
}
