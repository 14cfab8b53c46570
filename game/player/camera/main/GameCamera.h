// Both shakers, for whoever looks for them on the camera.
#pragma once

class GameCamera : public Component {
    COMPONENT(GameCamera, Component)
public:
    Ref<SceneObject> StepShaker, WeaponShaker;
};
