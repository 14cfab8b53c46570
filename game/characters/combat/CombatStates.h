// What a character does in a fight: nothing, aiming, reloading, taunting.
#pragma once
#include "game/characters/animation/AnimatorClipListSO.h"
#include "game/core/StateMachine.h"

class HumanoidCombatController;

class CombatControllerState : public Component, public IState {
    COMPONENT(CombatControllerState, Component)
public:
    virtual void Init(Ref<HumanoidCombatController> combatController, StateMachine&) {
        _combatController = combatController;
    }

protected:
    Ref<HumanoidCombatController> _combatController;
};

// Active while something else, such as a scene, controls him.
class CombatIdleState : public CombatControllerState {
    COMPONENT(CombatIdleState, CombatControllerState)
public:
    void OnStateEnter() override;
};

class CombatMainState : public CombatControllerState {
    COMPONENT(CombatMainState, CombatControllerState)
public:
    void OnStateEnter() override;
    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;
};

class CombatReloadState : public CombatControllerState {
    COMPONENT(CombatReloadState, CombatControllerState)
public:
    void OnStateEnter() override;
    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Routine Reload();

    RoutineHandle _cor;
};

class CombatTeaseState : public CombatControllerState {
    COMPONENT(CombatTeaseState, CombatControllerState)
public:
    Ref<AnimatorClipListSO> TeaseList;
    int TeaseMaxCount = 1;  // per life
    float AfterTeaseDelay = 0;
    Hook<> StartEvent, TeaseEvent, EndEvent;

    void OnStateEnter() override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Routine Run();
    Routine Tease();
    void Cancel();

    int _teaseCounter = 0;
    bool _teaseStarted = false;
    RoutineHandle _cor;
};
