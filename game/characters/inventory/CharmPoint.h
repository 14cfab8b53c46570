// Where a small ornament hangs on a weapon.
#pragma once

class CharmPoint : public Component {
    COMPONENT(CharmPoint, Component)
public:
    Ref<SceneObject> Place;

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
    Ref<SceneObject> ConnectPoint;  // the ring by which it hangs
    Ref<SceneObject> COM;           // its centre of mass; its own place when there is none

    void Configurate(SceneObject& place);  // hangs it there
};
