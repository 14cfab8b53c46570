// The player rides along: he sits down in a pickup, has no controls until it has arrived, and gets out.
#pragma once
#include "game/levels/transports/Transport_Pickup.h"
#include "game/player/IPlayerScreen.h"
#include "game/player/PlayerHumanoid.h"

class PlayerCarController : public Component {
    COMPONENT(PlayerCarController, Component)
public:
    Ref<Transport_Pickup> Car;
    Ref<PlayerHumanoid> Player;
    Ref<Spline> Path;
    Hook<> EnterEvent, OpenDoorEvent, EndEvent;

    void Enter();
    void Exit();

    void OnDisabled() override;

private:
    Humanoid& Rider() const;
    void OnAnimationEvent(std::string key);
    void ListenToMotion(bool listens);
    Routine GetOut();
    Routine StepOntoGround();

    bool _isEntered = false, _exitTrigger = false, _exitAction = false;
    Ref<IPlayerScreen> _playerControllsUI;
};
