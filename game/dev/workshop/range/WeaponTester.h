// A bench for trying weapons on their own.
#pragma once
#include "engine/ui/controls/Dropdown.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/weapons/Weapon.h"

class WeaponTester : public Component {
    COMPONENT(WeaponTester, Component)
public:
    Ref<Dropdown> WeaponsDropDown;
    Ref<SceneObject> WeaponHolder;
    Ref<Weapon> Target;
    Ref<SceneObject> WeaponObject;
    Hook<Ref<SceneObject>> WeaponSelectEvent;

    void LoadWeaponList();
    void OnSelectWeapon(int index);
    void Reload();
    void ShootDown();
    void ShootPress();
    void ShootUp();

    void OnStarted() override;
    void OnFrame() override;

private:
    std::vector<Ref<WeaponDataSO>> _weapons;
};

// A wall at one distance from the muzzle, to look at the spread.
class WeaponTesterParametersEditor : public Component {
    COMPONENT(WeaponTesterParametersEditor, Component)
public:
    Ref<Weapon> TargetWeapon;
    float SpreadDistance = 10, Accuracy = 1;
    Ref<SceneObject> SpreadTestWall;

    void OnWeaponSelect(Ref<SceneObject> weapon);
    float GetSpread() const;

    void OnLateFrame() override;
};
