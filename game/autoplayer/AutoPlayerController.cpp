/*
 * Sets up three states on its own object and links them in a loop: entry refers to menu and level,
 * and both name entry as their next state. Enabling also sets the time scale, which disabling puts
 * back to 1.
 */
#include "game/autoplayer/AutoPlayerController.h"

#include "game/autoplayer/APStates.h"
#include "game/services/ads/InterstitialAdsController.h"
#include "game/services/ads/RewardedVideoController.h"

DESCRIBE(AutoPlayerController) {
    FIELDS(Config);
}

template <class State>
Ref<State> AutoPlayerController::Get() {
    // Reusing the component keeps a second enabling from adding the states twice.
    Ref<State> state = Obj().GetComponent<State>();
    return state ? state : Obj().AddComponent<State>();
}

void AutoPlayerController::SkipAds() {
    *InterstitialAdsController::Skip = *RewardedVideoController::SkipVideo = true;
}

void AutoPlayerController::OnEnabled() {
    const char* usual = *Cheats ? "services/auto_player_cheats" : "services/auto_player";
    // A Config that is already set wins over Cheats, so Cheats has to be chosen before the first
    // enabling.
    if (!Config) Config = Content::Find<AutoPlayerConfigSO>(usual);
    Ref<APEntryState> entry = Get<APEntryState>();
    entry->MenuState = Get<APMenuState>();
    Ref<APLevelState> level = Get<APLevelState>();
    level->Config = Config;
    entry->LevelState = level;
    entry->MenuState->NextState = entry->LevelState->NextState = entry.Get();
    _stateMachine.SetInitial(entry.Get());
    _startTime = Time::Real;
    Time::Scale = Config->LevelTimeScale;
    if (Config->SkipAds) SkipAds();
    LogInfo(*this, "AutoPlayer: Start");
}

void AutoPlayerController::OnDisabled() {
    // The state has to exit before the machine is cleared, since its routine is stopped there.
    if (IState* state = _stateMachine.CurrentState()) state->OnStateExit(true);
    _stateMachine = {};
    Time::Scale = 1;
    LogInfo(*this, "AutoPlayer: End {0}s", Time::Real - _startTime);
}
