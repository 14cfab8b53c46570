// The components on a weapon's object. Any of them may be missing.
#pragma once

class ItemConnectPoint;
class WeaponMagazine;
class WeaponPhysics;
class WeaponVisuals;

class WeaponComponents : public Component {
    COMPONENT(WeaponComponents, Component)
public:
    Ref<WeaponPhysics> Physics;
    Ref<WeaponVisuals> Visuals;
    Ref<WeaponMagazine> Magazine;
    Ref<ItemConnectPoint> Connector;
};
