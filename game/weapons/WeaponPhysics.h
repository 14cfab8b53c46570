// The physics body of a dropped weapon.
#pragma once
#include "engine/physics/Rigidbody.h"

class WeaponPhysics : public Component {
    COMPONENT(WeaponPhysics, Component)
public:
    Ref<::Rigidbody> Rigidbody;
};
