// Lessons, the campaign, the running level, the season and the day's missions.
#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/campaign/LocationsController.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/daily/DailyMissionsManager.h"
#include "game/levels/manager/LevelManager.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/lessons/TutorialObject.h"
#include "game/ui/lessons/menu/BattlePass_Tutorial.h"

// ---- Lessons
static void SkipTutorial() {
    // What is current may be something other than a lesson; the cast then gives null and the
    // command does nothing.
    auto* lesson = dynamic_cast<TutorialObject*>(AttentionController::Current().Get());
    if (!lesson) return;
    lesson->Complete();
    if (lesson->Content) lesson->Content->SetActive(false);
}
static void ShowShotgunTutorial() {
    for (const Ref<TutorialObject>& lesson : World::FindAll<TutorialObject>()) {
        // Lessons are told apart by their ID, and each one that carries this ID is started, not
        // just the first.
        if (lesson->ID != "BuyShotgunTutorial") continue;
        lesson->DeleteKey();
        lesson->Activate();
    }
}

void ConsoleCommands::RegisterTutorials() {
    CommandTable::Add("tutorial.skip", "Skip Active Tutorial", &SkipTutorial);
    CommandTable::Add("tutorial.shotgun", "Show Buy Shotgun Tutorial", &ShowShotgunTutorial);
}

// ---- Locations
void ConsoleCommands::SetOpenLocation(int index, bool isOpen) {
    const auto& locations = LocationsService::GetLocationsData()->Items;
    // An index outside of the list is ignored without a message, so a selected index of -1, for
    // example, would change nothing.
    if (index < 0 || index >= int(locations.size())) return;
    Ref<LocationSO> location = locations[size_t(index)].Location;
    // Such a location is left alone in both directions, so "locations.open_all" passes over it
    // too.
    if (location->AlwaysLocked) return;
    // No flag for "open" is set here: opening completes all levels of each mission, and closing
    // resets each mission.
    for (const auto& entry : location->Missions) {
        if (isOpen) LocationsService::CompleteAllMissionLevels(entry.Mission);
        else LocationsService::ResetMission(entry.Mission);
    }
    // Cleared after opening as well as after closing, so the mark never outlasts the progress that
    // it was set for.
    LocationsService::SetLocationCompletionHandled(location, false);
    // A controller that is switched off is updated as well. When the scene has none, only the
    // progress changes.
    if (auto controller = World::Find<LocationsController>(Inactive::Include)) controller->UpdateStates();
}

// Goes through SetOpenLocation for each index, so its test for locked locations holds here too.
// The controller is updated anew for each location that was changed.
static void SetOpenAll(bool isOpen) {
    for (size_t i = 0; i < LocationsService::GetLocationsData()->Items.size(); ++i)
        ConsoleCommands::SetOpenLocation(int(i), isOpen);
}

void ConsoleCommands::RegisterLocations() {
    // The index counts from 0: "locations.set_open 2 true" opens the third location.
    CommandTable::Add("locations.set_open", "Set Open Location", &SetOpenLocation, {"Index", "IsOpen"});
    CommandTable::Add(
        "locations.open_all", "Open All Locations", +[] { SetOpenAll(true); });
    CommandTable::Add(
        "locations.close_all", "Close All Locations", +[] { SetOpenAll(false); });
    // The selected index is read when the command runs, not when it is added.
    CommandTable::Add(
        "locations.complete_selected", "Complete Selected",
        +[] { SetOpenLocation(LocationsController::SelectedLocationIndex(), true); });
    CommandTable::Add(
        "locations.reset_selected", "Reset Selected",
        +[] { SetOpenLocation(LocationsController::SelectedLocationIndex(), false); });
}

// ---- The level
static void EndLevel(bool isWin) {
    // Without a level manager the command does nothing.
    if (auto level = The<LevelManager>) level->LevelEnd(isWin);
}

void ConsoleCommands::RegisterGame() {
    CommandTable::Add("game.end", "End Level", &EndLevel, {"IsWin"});
    CommandTable::Add("game.superweapon", "Set 1000 damage to main weapon", &SuperWeapon);
    CommandTable::Add("game.overheal", "Set 10000 HP", &Overheal);
}

// ---- The season
static BattlePassModule::BattlePass& Season() {
    // Needs a manager with an active season. Callers ask for the reference each time and don't
    // keep it, so they follow a change of the active season.
    return *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
}
static void ResetSeason() {
    Season().ResetPoints();
    Season().ResetRewards();
}

static void ShowSeasonLesson() {
    // Inactive objects are searched too, since the lesson may be switched off, and switching it on
    // is the point of this command.
    auto lesson = World::Find<BattlePass_Tutorial>(Inactive::Include);
    if (!lesson) return;
    // Walks up until there is no parent left and switches on every object on the way.
    for (SceneObject* above = lesson->Obj().Parent(); above; above = above->Parent()) above->SetActive(true);
    lesson->Obj().SetActive(true);  // last, as its parent switches it off once the player has learnt it
}

void ConsoleCommands::RegisterBattlePass() {
    CommandTable::Add("bp.add", "Add BattlePass Points", +[](int points) { Season().AddPoints(points); },
                      {"points"});
    CommandTable::Add("bp.reset", "Reset BattlePass", &ResetSeason);
    CommandTable::Add(
        "dm.reset", "Reset Daily Missions", +[] { The<DailyMissionsManager>->ResetAllProgress(); });
    // Goes to the manager of the daily missions, like "dm.reset", and not to the season.
    CommandTable::Add(
        "bp.refresh", "Refresh Daily Missions", +[] { The<DailyMissionsManager>->Refresh(); });
    CommandTable::Add("bp.turorial", "Start BattlePass Turotial", &ShowSeasonLesson);
}
