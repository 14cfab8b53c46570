// Fires a weapon that nobody holds: in bursts, at a target if one is set.
#pragma once
#include "game/weapons/Weapon.h"

class AutoTrigger : public Component {
    COMPONENT(AutoTrigger, Component)
public:
    Ref<Weapon> Target;
    Ref<SceneObject> AimAt;
    float StartDelay = 0, HoldTime = 1, PauseTime = 1;  // seconds

    void OnLateFrame() override;

private:
    float _time = 0;
};
