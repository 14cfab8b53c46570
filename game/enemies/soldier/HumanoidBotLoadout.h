// What a soldier carries: slot 0 of his inventory holds the first weapon, slot 1 the grenade.
#pragma once
#include "game/weapons/grenades/Weapon_BotGrenade.h"

class HumanoidBot;

class HumanoidBotLoadout : public Component {
    COMPONENT(HumanoidBotLoadout, Component)
public:
    Ref<Weapon> FirstWeapon;  // if not set: the first weapon below this object
    Ref<Weapon_BotGrenade> GrenadeWeapon;

    void Init(Ref<HumanoidBot> bot);
    void SetFirstWeapon(Ref<Weapon> weapon);
    void SetGrenadeWeapon(Ref<Weapon_BotGrenade> grenade);
    void ForceSelectWeapon(int slotIndex);
    void SetHelmet(bool active);

private:
    Ref<HumanoidBot> _bot;
};
