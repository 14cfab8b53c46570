/*
 * Leads to the map, opens a mission's dialog and points at its play button. The lesson counts as
 * learnt only by a press on that button, which it hears directly.
 */
#include "game/ui/lessons/menu/SelectMissionTutorial.h"

#include "game/ui/map/locations/LocationView.h"

DESCRIBE(SelectMissionTutorial) {}

void SelectMissionTutorial::OnEnabled() {
    MenuLesson::OnEnabled();
    LevelInfoDialog().PlayButton->Click.Add(this, &SelectMissionTutorial::OnPlay);
}
void SelectMissionTutorial::OnDisabled() {
    // The menu can be gone before the lesson, and its dialog with it.
    if (The<MainMenuController>)
        LevelInfoDialog().PlayButton->Click.Remove(this, &SelectMissionTutorial::OnPlay);
    MenuLesson::OnDisabled();
}
MenuLesson::Step SelectMissionTutorial::Next() {
    if (!The<MainMenuController>->LocationsScreen->IsLive()) return {0, MissionButton()};
    const LevelInfoScreen& mission = LevelInfoDialog();
    if (!mission.PlayButton->Obj().Active()) OpenMission();
    return {1, RectOf(mission.PlayButton), RectOf(mission.PopupView)};
}
void SelectMissionTutorial::OpenMission() const {
    Ref<LocationView> location = The<MainMenuController>->LocationsScreen->SelectedLocationView();
    // A negative index means that no mission is selected: -1 becomes 0, the first one, while 3
    // stays 3.
    if (location) location->SelectMission(std::max(location->SelectedMissionIndex, 0));
}
