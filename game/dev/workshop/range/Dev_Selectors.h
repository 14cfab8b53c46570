// Lists that put any weapon or charm into the hands of a running scene's player. The changes are saved.
#pragma once
#include "engine/ui/controls/Dropdown.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/player/PlayerHumanoid.h"

class Dev_AllWeaponSelector : public Component {
    COMPONENT(Dev_AllWeaponSelector, Component)
public:
    int Slot = -1;  // of the inventory; below 0: the one for this weapon
    Ref<Dropdown> WeaponsDropDown;
    bool ApplyUserUpgrades = false;

    void LoadWeaponList();
    void OnSelectWeapon(int itemIndex);
    void SetApplyUpgrades(bool value);
    void ApplyUpgrades();

    void OnCreated() override;
    void OnStarted() override;

private:
    void OnPlayerEndSwap();
    Ref<PlayerHumanoid> _player;
    std::vector<Ref<WeaponDataSO>> _items;
};

class Dev_CharmSelector : public Component {
    COMPONENT(Dev_CharmSelector, Component)
public:
    Ref<Dropdown> DropDown;

    void LoadList();
    void OnSelect(int itemIndex);

    void OnCreated() override;
    void OnStarted() override { LoadList(); }

private:
    Ref<PlayerHumanoid> _player;
};
