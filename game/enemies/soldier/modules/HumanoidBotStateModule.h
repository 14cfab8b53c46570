// One state of a soldier's mind.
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

    StateMachine* _stateMachine = nullptr;  // the bot's, whose part this is

private:
    Ref<HumanoidBotStateModule> _nextState;
};
