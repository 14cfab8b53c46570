#include "game/autoplayer/AutoPlayerController.h"

#include "game/characters/Humanoid.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/weapons/HumanoidWeaponsController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/services/ads/InterstitialAdsController.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/attention/AttentionController.h"

DESCRIBE(AutoPlayerConfigSO) {
    FIELDS(LevelTimeScale, SkipAds, SkipReward);
}
DESCRIBE(AutoPlayerState) {}
DESCRIBE(APEntryState) {}
DESCRIBE(APMenuState) {}
DESCRIBE(APLevelState) {}
DESCRIBE(AutoPlayerController) {
    FIELDS(Config);
}

using Touch = AutoPlayerInput;

// ---- Waiting
Routine AutoPlayerState::Act() {
    co_return;
}
Routine AutoPlayerState::WaitTarget(std::string id) {
    while (!Touch::Exists(id)) co_await NextFrame{};
}
Routine AutoPlayerState::WaitTargetRemove(std::string id) {
    while (Touch::Exists(id)) co_await NextFrame{};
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

Routine APMenuState::Act() {
    co_await WaitTarget("menu");
    co_await WaitStableMenuIE(0.5, 1);
    co_await WaitTarget("mission_play");
    Touch::Tap("mission_play");
    for (double end = Time::Real + 2; Time::Real < end;) {
        if (Touch::Tap("mission_play_risk")) break;
        if (Touch::TryAutoTapNext()) co_await RealSeconds{0.15};
        else co_await NextFrame{};
    }
    co_await WaitTargetRemove("menu");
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

Routine APLevelState::Act() {
    _inputAimPressed = false;
    while (!LevelManager::Instance()) co_await NextFrame{};
    co_await RealSeconds{1};
    Time::Scale = Config->LevelTimeScale;
    while (!Touch::Exists("win_screen")) {
        co_await GameRewardFlow();
        if (Ref<LevelManager> level = LevelManager::Instance(); level && level->Player) Fight(*level->Player);
        co_await NextFrame{};
    }
    SetInputAim(false);
    co_await WaitTarget("win_screen_claim");
    Touch::Tap("win_screen_claim");
    co_await WaitTargetRemove("level");
    IsFinished = true;
}

void APLevelState::SetInputAim(bool pressed) {
    if (_inputAimPressed == pressed) return;
    if (pressed ? Touch::Press("input_aim") : Touch::Release("input_aim")) _inputAimPressed = pressed;
}

// He holds fire while the soldier can fight. What is thrown leaves the hand once it is ready.
void APLevelState::Fight(const Humanoid& player) {
    if (!player.CombatController->IsCombatReady || player.Motion->InProcess()) return SetInputAim(false);
    const WeaponContext& held = player.WeaponController->Context;
    if (held.IsThrowType() || held.IsActionsControlWithWeapon())
        return SetInputAim(!held.IsWeaponAction() || !held.IsActionPrepared());
    SetInputAim(!player.WeaponController->IsReloading);
}

Routine APLevelState::GameRewardFlow() {
    if (!Touch::Exists("game_reward")) co_return;
    SetInputAim(false);
    std::string answer = Config->SkipReward ? "game_reward_cancel" : "game_reward_take";
    co_await WaitTarget(answer);
    Touch::Tap(answer);
    co_await WaitTargetRemove("game_reward");
}

// ---- Himself
template <class State>
Ref<State> AutoPlayerController::Get() {
    Ref<State> state = Obj().GetComponent<State>();
    return state ? state : Obj().AddComponent<State>();
}

void AutoPlayerController::SkipAds() {
    *InterstitialAdsController::Skip = *RewardedVideoController::SkipVideo = true;
}

static std::string NameOf(const IState* state) {
    auto* component = dynamic_cast<const Component*>(state);
    return component ? std::string(component->ClassInfo().Name) : "None";
}
std::string AutoPlayerController::DebugCurrentState() const {
    return NameOf(_stateMachine.CurrentState());
}
std::string AutoPlayerController::DebugNextState() const {
    const IState* state = _stateMachine.CurrentState();
    return NameOf(state ? state->NextState : nullptr);
}

void AutoPlayerController::OnEnabled() {
    if (!Config) Config = Content::Find<AutoPlayerConfigSO>("services/auto_player");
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
    if (IState* state = _stateMachine.CurrentState()) state->OnStateExit(true);
    _stateMachine = {};
    Time::Scale = 1;
    LogInfo(*this, "AutoPlayer: End {0}s", Time::Real - _startTime);
}
