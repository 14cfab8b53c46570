// Plays the campaign by itself: it starts a mission in the menu, holds the fire control in a level, claims
// the reward and goes on.
#pragma once
#include "game/autoplayer/AutoPlayerConfigSO.h"
#include "game/core/Services.h"
#include "game/core/StateMachine.h"

class AutoPlayerController : public Component {
    COMPONENT(AutoPlayerController, Component)
public:
    Ref<AutoPlayerConfigSO> Config;
    static inline PerRun<bool> Cheats;  // chooses the configuration when Config is empty

    std::string DebugCurrentState() const { return IsLive() ? _stateMachine.CurrentStateName() : "Disabled"; }
    std::string DebugNextState() const { return _stateMachine.NextStateName(); }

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
