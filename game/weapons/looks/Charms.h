// Where a small ornament hangs on a weapon.
#pragma once
#include "engine/animation/JiggleJoint.h"

class ItemConnectPoint;

class CharmPoint : public Component {
    COMPONENT(CharmPoint, Component)
public:
    Ref<SceneObject> Place;     // the own object when none is set
    Ref<JiggleJoint> GetJoint;  // swings the place; made when none is set

    void AttachCharm(Ref<SceneObject> charm);  // the point shows exactly while it has one
    void RemoveCharm();

    void OnDestroyed() override;

private:
    Ref<SceneObject> _charm;
};

// On a charm's root.
class CharmObject : public Component {
    COMPONENT(CharmObject, Component)
public:
    Ref<ItemConnectPoint> ConnectPoint;  // the ring by which it hangs; its origin when there is none
    Ref<SceneObject> COM;                // its centre of mass; its own place when there is none

    SceneObject& GetCOM() const { return COM ? *COM : Obj(); }
    void Configurate(SceneObject& place);  // hangs it there
};

// Swings a charm's link by itself, without a joint: the faster the charm moves, the further it hangs back.
class CharmPhysics : public Component {
    COMPONENT(CharmPhysics, Component)
public:
    Ref<SceneObject> Link;
    float AngleMultiplier = 5;  // degrees for each metre per second
    float SmoothDamp = 0.2f;    // seconds in which it comes to rest

    void OnEnabled() override { _lastPosition = Obj().Position(); }
    void OnFrame() override;

private:
    Vec3 _velocity, _lastPosition, _velocitySpeed;
};
