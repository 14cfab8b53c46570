#include "game/autoplayer/APStates.h"

#include "game/autoplayer/AutoPlayerInput.h"
#include "game/core/Services.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/manager/LevelManager.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/map/locations/LocationsScreen.h"

DESCRIBE(AutoPlayerState) {}
DESCRIBE(APEntryState) {}
DESCRIBE(APMenuState) {}
DESCRIBE(APLevelState) {}

using Touch = AutoPlayerInput;

// ---- Waiting
Routine AutoPlayerState::Act() {
    co_return;
}

// ---- Where is he?
Routine APEntryState::Act() {
    do co_await NextFrame{};
    while (!Touch::Exists("menu") && !Touch::Exists("level"));
    NextState = Touch::Exists("menu") ? static_cast<IState*>(MenuState.Get()) : LevelState.Get();
    IsFinished = true;
}

// ---- In the menu
void APMenuState::OnStateUpdate(StateMachine&) {
    if (!Touch::Exists("menu")) IsFinished = true;
}

static void SelectAnyMission() {
    auto map = World::Find<LocationsScreen>(Inactive::Include);
    Ref<LocationView> location = map ? map->SelectedLocationView() : nullptr;
    if (!location || location->SelectedMissionIndex >= 0) return;
    LogInfo("AutoPlayer: select first mission");
    location->ExternalTrySelectFirstMission();
}

Routine APMenuState::Act() {
    co_await AutoLevelFlowBase::WaitTarget("menu");
    co_await WaitStableMenuIE(0.5, 1);
    SelectAnyMission();
    co_await AutoLevelFlowBase::WaitTarget("mission_play");
    Touch::Tap("mission_play");
    for (double end = Time::Real + 2; Time::Real < end;) {
        if (Touch::Tap("mission_play_risk")) break;
        if (Touch::TryAutoTapNext()) co_await RealSeconds{0.15};
        else co_await NextFrame{};
    }
    co_await AutoLevelFlowBase::WaitTargetRemove("menu");
    IsFinished = true;
}

Routine APMenuState::WaitStableMenuIE(double tapDelaySeconds, double stableSeconds) {
    for (double since = Time::Real; Time::Real - since < stableSeconds;) {
        bool taps = Touch::TryAutoTapNext();
        bool isBusy = AttentionController::IsPaused() || AttentionController::IsBusy() ||
                      AttentionController::GetQueueCount() > 0;
        if (taps) co_await RealSeconds{tapDelaySeconds};
        else co_await NextFrame{};
        if (taps || isBusy) since = Time::Real;
    }
}

// ---- In a level
void APLevelState::OnStateUpdate(StateMachine&) {
    if (!Touch::Exists("level")) IsFinished = true;
}

void APLevelState::OnStateExit(bool wasInterrupted) {
    AutoPlayerState::OnStateExit(wasInterrupted);
    Time::Scale = 1;
}

std::unique_ptr<IAutoLevelFlow> APLevelState::GetLevelFlow(const std::string& sceneName) {
    if (sceneName == "1 Tutorial") return std::make_unique<AutoLevelFlow_1_Tutorial>();
    if (sceneName == "4 Desert") return std::make_unique<AutoLevelFlow_4_Desert>();
    return std::make_unique<AutoLevelFlow_Classic>();
}

Routine APLevelState::Act() {
    while (!The<LevelManager>) co_await NextFrame{};
    co_await RealSeconds{1};
    auto level = The<LevelManager>;
    if (!level) co_return;
    _flow = GetLevelFlow(level->CurrentLevel ? level->CurrentLevel->SceneName : "");
    co_await _flow->Run({level->GetPlayer(), Config});
    co_await AutoLevelFlowBase::WaitTargetRemove("level");
    IsFinished = true;
}
