// Commands for the program as a whole: ads, scenes, reminders, and what waits for the screen.
#include "engine/content/Scenes.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/dev/console/Report.h"
#include "game/economy/store/Subscription_VipClub.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/services/ads/InterstitialAdsController.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/services/reminders/NextDayPushes.h"
#include "game/ui/attention/AttentionController.h"

static void PrintAppInfo() {
    Report("AppInfo")
        .Line("NoADS = ", The<GameConfig>->NoADS())
        .Line("Vip1 = ", Subscription_VipClub::IsActive())
        .Print();
}

static void PrintAdsInfo() {
    const GameConfig& config = *The<GameConfig>;
    Report report("AdsInfo");
    report.Line("NoAds Exists=", config.NoADS()).Line();
    // The config may have no interstitial ads; the report then ends after the NoAds line.
    if (config.InterstitialAds) report.Line(config.InterstitialAds->GetInfo()).Line();
    report.Print();
}

static void PrintAttention() {
    // dynamic_cast gives null both for a null target and for one that is no Component, so "null"
    // in the report can mean either.
    auto current = dynamic_cast<Component*>(AttentionController::Current().Target());
    Report("AttentionController")
        .Line("Current=", current ? current->Obj().Name : "null")
        .Line("IsProcessing=", AttentionController::IsProcessing())
        .Line("IsBusy=", AttentionController::IsBusy())
        .Line("IsPaused=", AttentionController::IsPaused())
        .Line("Count=", The<AttentionController> ? AttentionController::GetQueueCount() : 0)
        .Print();
}

// A level is found by the number that its scene's name begins with.
static void LoadSceneByIndex(int index) {
    // Zero stands for the main menu and is dealt with before the levels are searched.
    if (index == 0) {
        Scenes::LoadAsync("MainMenu");
        return;
    }
    // Takes the first match in the order of the missions. The space after the number matters: 1
    // looks for "1 " and so passes over a scene whose name begins with "12 ".
    for (const Ref<MissionSO>& mission : LocationsService::GetLocationsData()->AllMissions())
        for (const Ref<LevelInfoSO>& level : mission->Levels)
            if (level->SceneName.starts_with(Format("{0} ", index))) {
                Scenes::LoadAsync(level->SceneName);
                return;
            }
    // Reached only when no level matched. LogConsole::Submit catches it and writes the text to the
    // log.
    throw std::invalid_argument(Format("there is no scene {0}", index));
}

void ConsoleCommands::RegisterApplication() {
    // The + turns the lambda into a plain function pointer, from which Add can deduce the
    // parameter types. This command and the next one only set a flag, and no command here clears
    // it.
    CommandTable::Add(
        "app.rewardskip", "Skip RewardVideo", +[] { RewardedVideoController::SkipVideo = true; });
    CommandTable::Add(
        "app.interskip", "Skip Interstitial", +[] { InterstitialAdsController::Skip = true; });
    CommandTable::Add("app.reset_level_counter", "Reset level counter",
                      &LocationsService::ResetGlobalLevelIndex);
    CommandTable::Add("app.info", "Print AppInfo", &PrintAppInfo);
    CommandTable::Add("ads.info", "Print AdsInfo", &PrintAdsInfo);
    // "app.load 12" calls the handler with 12, and "app.load 0" opens the main menu.
    CommandTable::Add("app.load", "Load Scene By Index", &LoadSceneByIndex, {"scene_index"});
    CommandTable::Add("app.attention", "Print AttentionController Debug", &PrintAttention);
    // Changes the shared config object in memory, so it affects whatever reads the flag from there
    // afterwards.
    CommandTable::Add(
        "app.push_dev", "Enable dev mode for Next Day Push",
        +[] { The<GameConfig>->NextDayPush->DevMode = true; });
}
