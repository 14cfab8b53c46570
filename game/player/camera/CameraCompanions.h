// Small companions of the player's camera.
#pragma once

class Humanoid;

// Tells the scene of his steps, which shake the picture.
class PlayerCamera_StepShaker : public Component {
    COMPONENT(PlayerCamera_StepShaker, Component)
public:
    Hook<> StepEvent;

    void OnStarted() override;

private:
    void OnStep();

    Ref<Humanoid> _player;
};

// And of his shots.
class PlayerCamera_WeaponShaker : public Component {
    COMPONENT(PlayerCamera_WeaponShaker, Component)
public:
    Hook<float> ShotEvent;  // the weapon's recoil

    void OnStarted() override;

private:
    void OnShot();

    Ref<Humanoid> _player;
};

// Both, for whoever looks for them on the camera.
class GameCamera : public Component {
    COMPONENT(GameCamera, Component)
public:
    Ref<SceneObject> StepShaker, WeaponShaker;
};

// Turns its object to the camera.
class LookAtCamera : public Component {
    COMPONENT(LookAtCamera, Component)
public:
    bool XAxis = false;  // it keeps its own tilt and faces along the camera's heading

    void OnStarted() override;
    void OnFrame() override;

private:
    Ref<SceneObject> _camera;
};

// What lies on a layer is not drawn beyond its distance.
class CameraLayersConfig : public Component {
    COMPONENT(CameraLayersConfig, Component)
public:
    struct LayerData {
        std::string LayerName;
        float DrawDistance = 0;  // metres
    };
    std::vector<LayerData> Layers;

    void OnCreated() override;
};
RECORD(CameraLayersConfig::LayerData, LayerName, DrawDistance)
