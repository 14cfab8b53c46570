// The automated player's states: one for each part of the game.
#pragma once
#include "game/autoplayer/AutoLevelFlow.h"
#include "game/autoplayer/AutoPlayerConfigSO.h"
#include "game/core/StateMachine.h"

// The base state starts its Act routine on entry and stops it on exit through the handle it keeps.
// Derived states supply the routine by overriding Act, and some add a check in OnStateUpdate. The
// entry state holds references to the menu and level states.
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
    // Replaces the base exit, the step that stops Act.
    void OnStateExit(bool wasInterrupted) override;

protected:
    Routine Act() override;

private:
    // A flow's routines use its members while they wait, so it has to outlive them.
    std::unique_ptr<IAutoLevelFlow> _flow;
};
