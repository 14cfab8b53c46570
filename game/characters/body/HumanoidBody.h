// One character's model: its bones, its hands, what moves it, and the colliders that are hit.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "game/characters/animation/HumanoidLayersConfigSO.h"

class AnimatorEventsListener;
class AttackTarget;
class Humanoid;
class HumanoidBody;
class HumanoidBodyPart;
class HumanoidBones;
class HumanoidIK;
class HumanoidWeaponEventsSO;
class RagdollController;
class RootmotionHook;
class WeaponAnimatorController;

// What differs from body to body.
class HumanoidBodySetup : public Component {
    COMPONENT(HumanoidBodySetup, Component)
public:
    Ref<Component> Helmet;  // the component that binds it to its wearer
    std::vector<Ref<SceneObject>> Equipments;
    std::vector<Ref<MeshRenderer>> Renderers;      // those that show the skin
    std::vector<Ref<Material>> Skins;              // to choose from
    std::vector<Ref<HumanoidBodyPart>> BodyParts;  // found below the object when empty

    void InitBodyParts(HumanoidBody&);
    void SetRandomSkin();
    int GetSelectedMaterialIndex() const;  // index in Skins; -1: not one of them

    static void WearAny(const std::vector<Ref<MeshRenderer>>&, const std::vector<Ref<Material>>& skins);
    static int WornIndex(const std::vector<Ref<MeshRenderer>>&, const std::vector<Ref<Material>>& skins);
};

class HumanoidBody : public Component {
    COMPONENT(HumanoidBody, Component)
public:
    Ref<SceneObject> LeftItemSocket, RightItemSocket;
    Ref<SceneObject> Head, HandLeft, HandRight, FootLeft, FootRight, Hips, SpineMid;
    Ref<Animator> GetAnimator;
    Ref<HumanoidLayersConfigSO> AnimatorLayersConfig;
    Ref<HumanoidWeaponEventsSO> WeaponEventsConfig;
    Ref<::RootmotionHook> RootmotionHook;
    Ref<AnimatorEventsListener> EventsListener;
    Ref<HumanoidIK> IKController;
    Ref<WeaponAnimatorController> WeaponAnimator;
    Ref<SkinnedMeshRenderer> BaseRenderer;  // clothes share its skeleton
    Ref<HumanoidBones> BonesList;           // none: this body is never dressed
    Ref<::RagdollController> RagdollController;
    Ref<HumanoidBodySetup> BodyConfig;

    Ref<Humanoid> Owner;
    Ref<::AttackTarget> AttackTarget;

    void Init(Ref<Humanoid> owner);
};
