// Benches on which weapons, walking and enemies are tried alone. The controls of a developers' scene use
// them.
#pragma once
#include "engine/ui/Dropdown.h"
#include "game/characters/motion/HumanoidMotion.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/weapons/Weapon.h"

class HumanoidEquipController;
class PlayerHumanoid;

// A stand for any weapon.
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

class ManualWayPointSelection : public Component {
    COMPONENT(ManualWayPointSelection, Component)
public:
    Ref<Humanoid> Player;
    Ref<WayPoint> Stay, StayLeft, StayRight, SitLeft, SitRight, Empty;
    HumanoidMotion::MoveModes MoveMode = HumanoidMotion::MoveModes::Run;

    void SwitchMode(int value) { MoveMode = HumanoidMotion::MoveModes(value); }
    void GoTo(int index);
    void GoTo(Ref<WayPoint> wayPoint);
};

class PlayerTester : public Component {
    COMPONENT(PlayerTester, Component)
public:
    Ref<PlayerHumanoid> GetPlayer;
    void OnStarted() override;
};

class TestEnemySpawner : public Component {
    COMPONENT(TestEnemySpawner, Component)
public:
    int SelectedIndex = 0;
    std::vector<Ref<Prefab>> Prefabs;
    Ref<WayPoint> TargetPoint;

    void PrevPrefab();
    void NextPrefab();
    void Spawn();

private:
    Routine Arm(Ref<HumanoidEquipController> hands);

    Ref<SceneObject> _reference;
    RoutineHandle _arming;
};

class TestIniter : public Component {
    COMPONENT(TestIniter, Component)
public:
    void OnCreated() override;
};

// As many frames as the machine can make, and scenes by name.
class PerfMenu : public Component {
    COMPONENT(PerfMenu, Component)
public:
    void LoadScene(std::string name);
    void OnCreated() override;
};

class PrefScene : public Component {
    COMPONENT(PrefScene, Component)
};
