// Leads the player to the first upgrade of a gun.
#pragma once
#include "game/ui/lessons/menu/MenuLesson.h"

class UpgradeWeaponTutorial : public MenuLesson {
    COMPONENT(UpgradeWeaponTutorial, MenuLesson)
public:
    std::string TargetWeapon = "Weapon_MP5";

protected:
    bool HasLearnt() const override;
    Step Next() override;
    std::optional<Step> WayBack() override;
};
