// A point of a helicopter's way, and where it looks there.
#pragma once

class HelicopterWayPoint : public Component {
    COMPONENT(HelicopterWayPoint, Component)
public:
    Ref<SceneObject> LookAt;  // it turns to where this looks
};
