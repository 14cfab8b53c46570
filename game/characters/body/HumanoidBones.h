// The bones by their names, for clothes.
#pragma once

class HumanoidBones : public Component {
    COMPONENT(HumanoidBones, Component)
public:
    Ref<SceneObject> RootBone;            // the own object when none is set
    std::vector<Ref<SceneObject>> Bones;  // all at and below the root when empty

    void Init();
    void FillBones();
    Ref<SceneObject> GetBoneByName(const std::string& name) const;  // of equal ones the first

private:
    std::map<std::string, Ref<SceneObject>> _bonesMap;
};
