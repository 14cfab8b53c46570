// Both shakers, for whoever looks for them on the camera.
#pragma once

// Both, for whoever looks for them on the camera.
class GameCamera : public Component {
    COMPONENT(GameCamera, Component)
public:
    Ref<SceneObject> StepShaker, WeaponShaker;
};
