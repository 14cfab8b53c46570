// What a shot leaves on a surface: dust or sparks, and a hole that moves with the hit object.
#pragma once
#include "engine/content/ObjectPool.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"

class MaterialImpact : public Component, public PooledObject<MaterialImpact> {
    COMPONENT(MaterialImpact, Component)
public:
    float Lifetime = 5;  // seconds
    Ref<SceneObject> DecalObject;

    void StayOn(const Hit&, bool decalEnabled);  // keeps its present place on the hit object
    void SetActiveDecal(bool active);

    void OnLateFrame() override;

private:
    void Follow();
    void FadeWithSurface();

    Ref<SceneObject> _struck;
    Ref<MeshRenderer> _surface, _hole;
    Ref<Collider> _decalCollider;
    Vec3 _place;  // in the struck object's space
    Quat _turn;
    bool _canPlaceDecal = false;
    float _age = 0;
};
