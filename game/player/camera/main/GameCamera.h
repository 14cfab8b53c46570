// Sits on the camera and gives access to both of its shakers.
#pragma once

class GameCamera : public Component {
    COMPONENT(GameCamera, Component)
public:
    Ref<SceneObject> StepShaker, WeaponShaker;
};
