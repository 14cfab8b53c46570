// Leads the player to the next mission on the map.
#pragma once
#include "game/core/Services.h"
#include "game/ui/lessons/menu/MenuLesson.h"
#include "game/ui/map/levels/LevelInfoScreen.h"
#include "game/ui/menu/MainMenuController.h"

class SelectMissionTutorial : public MenuLesson {
    COMPONENT(SelectMissionTutorial, MenuLesson)
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    bool HasLearnt() const override { return _hasPlayed; }
    Step Next() override;
    std::optional<Step> WayBack() override { return {}; }  // he is leaving for a mission

private:
    LevelInfoScreen& LevelInfoDialog() const { return *The<MainMenuController>->LocationsScreen->LevelInfo; }
    void OpenMission() const;
    void OnPlay() {  // at once, as the menu may be gone in the next frame
        _hasPlayed = true;
        Tutorial->SetAsComplete();
    }

    bool _hasPlayed = false;
};
