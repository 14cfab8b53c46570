// A computer-controlled soldier's grenades: he never runs out of them.
#pragma once
#include "game/weapons/grenades/Weapon_PTPGrenade.h"

class Weapon_BotGrenade : public Weapon_PTPGrenade {
    COMPONENT(Weapon_BotGrenade, Weapon_PTPGrenade)
protected:
    void OnUnGrip() override;
};
