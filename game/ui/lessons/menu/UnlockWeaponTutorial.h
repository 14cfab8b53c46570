// Leads the player to a gun that is sold from now on. Who can pay it is left alone with it.
#pragma once
#include "game/ui/lessons/menu/MenuLesson.h"

class UnlockWeaponTutorial : public MenuLesson {
    COMPONENT(UnlockWeaponTutorial, MenuLesson)
public:
    std::string TargetWeaponKey = "Famas";
    Hook<> EndEvent;

protected:
    bool HasLearnt() const override;
    Step Next() override;
    std::optional<Step> WayBack() override;
    void End() override { EndEvent.Invoke(); }
};
