// The body with which a dropped weapon falls.
#pragma once
#include "engine/physics/Rigidbody.h"

class WeaponPhysics : public Component {
    COMPONENT(WeaponPhysics, Component)
public:
    Ref<::Rigidbody> Rigidbody;
};
