// Where a small ornament hangs on a weapon.
#pragma once
#include "engine/animation/JiggleJoint.h"

class ItemConnectPoint;

class CharmPoint : public Component {
    COMPONENT(CharmPoint, Component)
public:
    Ref<SceneObject> Place;     // null: this object
    Ref<JiggleJoint> GetJoint;  // swings the place; created if none is set

    void AttachCharm(Ref<SceneObject> charm);  // the point is visible only while it holds a charm
    void RemoveCharm();

    void OnDestroyed() override;

private:
    Ref<SceneObject> _charm;
};

// Sits on a charm's root object.
class CharmObject : public Component {
    COMPONENT(CharmObject, Component)
public:
    Ref<ItemConnectPoint> ConnectPoint;  // the ring by which it hangs; null: its origin
    Ref<SceneObject> COM;                // its centre of mass; null: its own position

    SceneObject& GetCOM() const { return COM ? *COM : Obj(); }
    void Configurate(SceneObject& place);  // hangs the charm at `place`
};

// Swings a charm's link without a joint: the faster the charm moves, the further the link hangs back.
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
