#include "tests/levels/PlayedGame.h"

#include "engine/math/Random.h"
#include "engine/storage/Preferences.h"
#include "game/autoplayer/AutoPlayerController.h"
#include "game/autoplayer/LostLevelRetry.h"
#include "game/core/Services.h"
#include "game/dev/TrialStart.h"
#include "sdk/Modules.h"

void PlayedGameTest::Start(const std::string& saves, uint64_t seed) {
    Preferences::Settle();
    BeginRun();
    Preferences::Open(TestFolder() + "/" + saves);
    Random::Seed(seed);
    Ui::SetScreen({1280, 720}, 160);
    VelloranSDK::ConfigureModules();
    Scenes::LoadNow("Boot");
}

void PlayedGameTest::StartLevel(const std::string& level, uint64_t seed) {
    Start("trial", seed);
    SceneObject& trial = World::Create("Trial");
    trial.Persistent = true;
    trial.AddComponent<TrialStart>()->Level = level;
    ASSERT_TRUE(UntilLevelRuns());
}

SceneObject& PlayedGameTest::LetTheAutomatedPlayerPlay(bool cheats) {
    *AutoPlayerController::Cheats = cheats;
    SceneObject& player = World::Create("AutoPlayer");
    player.Persistent = true;
    player.AddComponent<AutoPlayerController>();
    player.AddComponent<LostLevelRetry>();
    return player;
}

LevelManager::States PlayedGameTest::State() {
    auto level = The<LevelManager>;
    return level ? level->State() : LevelManager::States::None;
}

SceneObject* PlayedGameTest::Shown(const char* path) {
    SceneObject* object = World::FindObject(path);
    return object && object->Active() ? object : nullptr;
}

bool PlayedGameTest::UntilLevelRuns(Person* person) {
    return Until(
        60, [] { return State() == LevelManager::States::Run; }, person);
}
