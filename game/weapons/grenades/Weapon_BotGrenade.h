// A soldier's own: he always has another one.
#pragma once
#include "game/weapons/grenades/Weapon_PTPGrenade.h"

class Weapon_BotGrenade : public Weapon_PTPGrenade {
    COMPONENT(Weapon_BotGrenade, Weapon_PTPGrenade)
protected:
    void OnUnGrip() override;
};
