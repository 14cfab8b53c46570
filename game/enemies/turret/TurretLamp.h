// Two lamps that show whether a gun is firing.
#pragma once
#include "game/weapons/Weapon.h"

class TurretLamp : public Component {
    COMPONENT(TurretLamp, Component)
public:
    Ref<Weapon> Gun;
    Ref<SceneObject> Stop, Go;  // lit while it fires; while it rests

    void OnFrame() override;
    void OnDisabled() override;
};
