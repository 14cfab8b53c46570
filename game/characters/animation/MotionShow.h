// Repeats one animation, for people who only stand somewhere and for previewing animations.
#pragma once
#include "engine/animation/Animator.h"

class MotionShow : public Component {
    COMPONENT(MotionShow, Component)
public:
    Ref<eng::Animator> Animator;  // none: the one on this object
    StateName State;              // on any layer; none: the state that the parameters lead to
    LayerName Layer;
    std::vector<ParameterName> Parameters;  // "LookOut=1"
    float Pause = 0.6f;                     // seconds before a finished animation starts again

    void OnStarted() override;

private:
    Routine Repeat();
    bool Play();
};
