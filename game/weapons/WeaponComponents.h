// The parts on a weapon's object. Each may be missing.
#pragma once
#include "engine/physics/Rigidbody.h"

class ItemConnectPoint;
class WeaponMagazine;
class WeaponVisuals;

class WeaponPhysics : public Component {
    COMPONENT(WeaponPhysics, Component)
public:
    Ref<::Rigidbody> Rigidbody;
};

class WeaponComponents : public Component {
    COMPONENT(WeaponComponents, Component)
public:
    Ref<WeaponPhysics> Physics;
    Ref<WeaponVisuals> Visuals;
    Ref<WeaponMagazine> Magazine;
    Ref<ItemConnectPoint> Connector;
};
