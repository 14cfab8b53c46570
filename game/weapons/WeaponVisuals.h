// What is seen and heard of a weapon beside its shots' way.
#pragma once
#include "game/weapons/Weapon.h"

class CharmPoint;

class WeaponVisuals : public Component {
    COMPONENT(WeaponVisuals, Component)
public:
    Ref<Weapon> OwnerWeapon;
    Ref<SceneObject> Pointer;  // what the shop's label follows; the weapon itself when there is none
    Ref<CharmPoint> CharmPoint0;

    void SetCharm(const std::string& key);  // an item's; empty: none

    void OnCreated() override;
};
