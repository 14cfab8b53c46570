// Leads the player to a gun that he has won, and lets him equip it.
#pragma once
#include "game/ui/lessons/menu/MenuLesson.h"

class BuyWeaponTutorial : public MenuLesson {
    COMPONENT(BuyWeaponTutorial, MenuLesson)
public:
    std::string TargetWeapon = "Weapon_MP5";

protected:
    bool HasLearnt() const override;
    Step Next() override;
};
