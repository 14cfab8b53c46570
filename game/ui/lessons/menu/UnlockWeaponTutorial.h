// Leads the player to a gun that is sold from now on. He only looks at it.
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
    void End() override { EndEvent.Invoke(); }
};
