// Finds a body's bones by name, for clothes.
#pragma once

class HumanoidBones : public Component {
    COMPONENT(HumanoidBones, Component)
public:
    Ref<SceneObject> RootBone;            // default: this object
    std::vector<Ref<SceneObject>> Bones;  // all at and below the root when empty

    void Init();
    void FillBones();
    Ref<SceneObject> GetBoneByName(const std::string& name) const;  // the first one with that name

private:
    std::map<std::string, Ref<SceneObject>> _bonesMap;
};
