// One character's model: its bones, its hands, what moves it, and the colliders that are hit.
#pragma once
#include "engine/animation/Animator.h"
#include "game/characters/body/HumanoidLayersConfigSO.h"

class AttackTarget;
class Humanoid;
class HumanoidBody;
class HumanoidBodyPart;
class HumanoidIK;
class HumanoidWeaponEventsSO;
class RagdollController;
class WeaponAnimatorController;

// The bones by their names, for clothes.
class HumanoidBones : public Component {
    COMPONENT(HumanoidBones, Component)
public:
    Ref<SceneObject> RootBone;  // all below it; the own object when none is set

    void Init();
    Ref<SceneObject> GetBoneByName(const std::string& name) const;  // of equal ones the first

private:
    std::map<std::string, Ref<SceneObject>> _bonesMap;
};

// Where thrown things leave the hand, by the pose of the cover.
class HumanoidThrowPoints : public Component {
    COMPONENT(HumanoidThrowPoints, Component)
public:
    Ref<SceneObject> Spine, SitL, SitR, StayL, StayR;
};

// What one body has that others don't.
class HumanoidBodySetup : public Component {
    COMPONENT(HumanoidBodySetup, Component)
public:
    std::vector<Ref<SceneObject>> Equipments;
    std::vector<Ref<HumanoidBodyPart>> BodyParts;  // found below the object when empty

    void InitBodyParts(HumanoidBody&);
};

class HumanoidBody : public Component {
    COMPONENT(HumanoidBody, Component)
public:
    Ref<SceneObject> LeftItemSocket, RightItemSocket;
    Ref<SceneObject> Head, HandLeft, HandRight, FootLeft, FootRight, Hips, SpineMid;
    Ref<Animator> GetAnimator;
    Ref<HumanoidLayersConfigSO> AnimatorLayersConfig;
    Ref<HumanoidWeaponEventsSO> WeaponEventsConfig;
    Ref<HumanoidIK> IKController;
    Ref<WeaponAnimatorController> WeaponAnimator;
    Ref<HumanoidBones> BonesList;  // none: it wears no clothes of its own
    Ref<::RagdollController> RagdollController;
    Ref<HumanoidBodySetup> BodyConfig;

    Ref<Humanoid> Owner;
    Ref<::AttackTarget> AttackTarget;

    void Init(Ref<Humanoid> owner);
};
