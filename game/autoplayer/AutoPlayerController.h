// Plays the campaign by itself: it starts a mission in the menu, holds the fire control in a level, claims
// the reward and goes on.
#pragma once
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/core/StateMachine.h"

class Humanoid;

class AutoPlayerConfigSO : public Asset {
    ASSET(AutoPlayerConfigSO, Asset)
public:
    float LevelTimeScale = 4;
    bool SkipAds = true;
    bool SkipReward = true;  // what a level offers on the way is declined
};

// One place of the game that he can be in.
class AutoPlayerState : public Component, public IState {
    COMPONENT(AutoPlayerState, Component)
public:
    void OnStateEnter() override { StartRoutine(_action, Act()); }
    void OnStateExit(bool) override { StopRoutine(_action); }

protected:
    virtual Routine Act();
    static Routine WaitTarget(std::string id);
    static Routine WaitTargetRemove(std::string id);

private:
    RoutineHandle _action;
};

class APEntryState : public AutoPlayerState {
    COMPONENT(APEntryState, AutoPlayerState)
public:
    Ref<AutoPlayerState> MenuState, LevelState;

protected:
    Routine Act() override;
};

class APMenuState : public AutoPlayerState {
    COMPONENT(APMenuState, AutoPlayerState)
public:
    void OnStateUpdate(StateMachine&) override;

protected:
    Routine Act() override;

private:
    Routine WaitStableMenuIE(double tapDelaySeconds, double stableSeconds);
};

class APLevelState : public AutoPlayerState {
    COMPONENT(APLevelState, AutoPlayerState)
public:
    Ref<AutoPlayerConfigSO> Config;

    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;

protected:
    Routine Act() override;

private:
    void SetInputAim(bool pressed);
    void Fight(const Humanoid& player);
    Routine GameRewardFlow();

    bool _inputAimPressed = false;
};

class AutoPlayerController : public Component {
    COMPONENT(AutoPlayerController, Component)
public:
    Ref<AutoPlayerConfigSO> Config;

    std::string DebugCurrentState() const;  // the name of its class; "None" without one
    std::string DebugNextState() const;

    void OnEnabled() override;
    void OnStarted() override { SkipAds(); }  // whatever Config says
    void OnFrame() override { _stateMachine.Update(); }
    void OnDisabled() override;

private:
    static void SkipAds();
    template <class State>
    Ref<State> Get();

    StateMachine _stateMachine;
    double _startTime = 0;
};
