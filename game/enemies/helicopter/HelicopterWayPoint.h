// A point on a helicopter's route, and the way the helicopter faces there.
#pragma once

class HelicopterWayPoint : public Component {
    COMPONENT(HelicopterWayPoint, Component)
public:
    Ref<SceneObject> LookAt;  // the helicopter turns the way this object faces
};
