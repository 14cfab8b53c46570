// Tell the scene when the player steps or shoots: both shake the picture.
#pragma once

class Humanoid;

class PlayerCamera_StepShaker : public Component {
    COMPONENT(PlayerCamera_StepShaker, Component)
public:
    Hook<> StepEvent;

    void OnStarted() override;

private:
    void OnStep();

    Ref<Humanoid> _player;
};

class PlayerCamera_WeaponShaker : public Component {
    COMPONENT(PlayerCamera_WeaponShaker, Component)
public:
    Hook<float> ShotEvent;  // the weapon's recoil

    void OnStarted() override;

private:
    void OnShot();

    Ref<Humanoid> _player;
};
