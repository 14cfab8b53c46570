// Teaches how to fire: press and hold. The hint disappears while the player holds, and returns after that.
#pragma once
#include "engine/ui/input/PointerHooks.h"
#include "game/core/components/CanvasGroupFader.h"

class TutorialLevel : public Component {
    COMPONENT(TutorialLevel, Component)
public:
    enum class States { None, HoldToShoot, Infinity, Grenade };

    Ref<PointerHooks> FireControl;
    Hook<> UserPointerDownEvent, UserPointerUpEvent;
    Ref<CanvasGroupFader> HoldToShootView, InfinityView;
    Hook<> StartEvent;

    void SetTutorialState(States state);
    void SetTutorialState(int state) { SetTutorialState(States(state)); }

    void OnStarted() override;

private:
    void OnStateChanged();
    void OnUserPointerDown(Vec2);
    void OnUserPointerUp(Vec2);

    States _state = States::None;
};

ENUM(TutorialLevel::States, None, HoldToShoot, Infinity, Grenade)
