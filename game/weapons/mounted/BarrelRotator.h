// Spins the barrels of a rotary gun: each shot turns them on by one barrel, and then they slow to a stop.
#pragma once
#include "engine/audio/AudioSource.h"

class Weapon_Rifle;

class BarrelRotator : public Component {
    COMPONENT(BarrelRotator, Component)
public:
    Ref<Weapon_Rifle> OwnerWeapon;  // if set, its fire rate decides RotateTime
    int TrunksCount = 6;            // barrels
    float RotateTime = 0.066f;      // seconds for one barrel
    float StopTime = 5;             // seconds until they stand still
    Ref<AudioSource> BarrelSound;

    void NextTrunk();  // call it with each shot

    void OnCreated() override;
    void OnStarted() override;

private:
    Routine Spin();
    void Turn(float degrees);

    Quat _originalRotation;
    float _angle = 0;
    RoutineHandle _action;
};
