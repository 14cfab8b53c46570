// One state of a soldier's AI.
#pragma once
#include "game/core/StateMachine.h"

class HumanoidBot;

class HumanoidBotStateModule : public Component, public IState {
    COMPONENT(HumanoidBotStateModule, Component)
public:
    Ref<HumanoidBot> Bot;

    void Init(Ref<HumanoidBot> bot, StateMachine& stateMachine) {
        Bot = bot;
        _stateMachine = &stateMachine;
        NextState = _nextState.Get();
    }

protected:
    bool IsCurrent() const { return _stateMachine->CurrentState() == this; }
    void SelectFirstWeapon();

    StateMachine* _stateMachine = nullptr;  // the state machine of Bot

private:
    Ref<HumanoidBotStateModule> _nextState;
};
