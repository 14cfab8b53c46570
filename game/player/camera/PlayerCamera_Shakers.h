// Tell the scene of the player's steps and shots, which shake the picture.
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
