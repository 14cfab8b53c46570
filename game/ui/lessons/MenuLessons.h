// What the menu teaches, each of it once.
#pragma once
#include "game/core/Services.h"
#include "game/ui/lessons/MenuLesson.h"

// A gun that he has won, into his hands.
class BuyWeaponTutorial : public MenuLesson {
    COMPONENT(BuyWeaponTutorial, MenuLesson)
public:
    std::string TargetWeapon = "Weapon_MP5";

protected:
    bool HasLearnt() const override;
    Step Next() override;
};

// The next mission on the map.
class SelectMissionTutorial : public MenuLesson {
    COMPONENT(SelectMissionTutorial, MenuLesson)
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    bool HasLearnt() const override { return _hasPlayed; }
    Step Next() override;
    std::optional<Step> WayBack() override { return {}; }  // he is on his way

private:
    LevelInfoScreen& LevelInfoDialog() const { return *The<MainMenuController>->LocationsScreen->LevelInfo; }
    void OpenMission() const;
    void OnPlay() {  // the menu may be gone in the next frame
        _hasPlayed = true;
        Tutorial->SetAsComplete();
    }

    bool _hasPlayed = false;
};

// Something to wear over the shirt. Whether he pays for it is his business: he has seen where it is sold.
class BuyEquipTutorial : public MenuLesson {
    COMPONENT(BuyEquipTutorial, MenuLesson)
public:
    Ref<OutfitDataSO> Vest;

protected:
    bool HasLearnt() const override;
    Step Next() override;
};

// A gun that is sold from now on, to look at.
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

// The first improvement of a gun.
class UpgradeWeaponTutorial : public MenuLesson {
    COMPONENT(UpgradeWeaponTutorial, MenuLesson)
public:
    std::string TargetWeapon = "Weapon_MP5";

protected:
    bool HasLearnt() const override;
    Step Next() override;
    std::optional<Step> WayBack() override;
};
