// The dog. It goes where it is sent, in a straight line.
#pragma once
#include "engine/animation/Animator.h"

class DogBot : public Component {
    COMPONENT(DogBot, Component)
public:
    Ref<Animator> GetAnimator;
    float MoveSpeed = 2;      // metres per second
    Hook<> DestinationEvent;  // the dog has arrived
    bool IsMoving = false;

    void GoTo(Ref<SceneObject> point);

    void OnFrame() override;
    void OnDisabled() override { IsMoving = false; }

private:
    Routine Walk();

    RoutineHandle _moveCor;
    Ref<SceneObject> _targetPoint;
};
