// Leads the player to a gun that has just come on sale. If he can afford it, he gets time to think.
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

private:
    double _thinksUntil = 0;
};
