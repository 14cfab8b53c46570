// Plays the campaign by itself: it starts a mission in the menu, holds the fire control in a level, claims
// the reward and goes on.
#pragma once
#include "game/autoplayer/AutoLevelFlow.h"
#include "game/core/Services.h"
#include "game/core/StateMachine.h"

// One place of the game that he can be in.
class AutoPlayerState : public Component, public IState {
    COMPONENT(AutoPlayerState, Component)
public:
    void OnStateEnter() override { StartRoutine(_action, Act()); }
    void OnStateExit(bool) override { StopRoutine(_action); }

protected:
    virtual Routine Act();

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

    static std::unique_ptr<IAutoLevelFlow> GetLevelFlow(const std::string& sceneName);

    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;

protected:
    Routine Act() override;

private:
    std::unique_ptr<IAutoLevelFlow> _flow;
};

class AutoPlayerController : public Component {
    COMPONENT(AutoPlayerController, Component)
public:
    Ref<AutoPlayerConfigSO> Config;
    static inline PerRun<bool> Cheats;  // which configuration counts where none is set

    std::string DebugCurrentState() const;  // the name of its class; "None" without one
    std::string DebugNextState() const;

    void OnEnabled() override;
    void OnCreated() override { The<AutoPlayerController> = this; }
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
