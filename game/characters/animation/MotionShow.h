// Plays one motion again and again, for people who only stand somewhere and for looking at motions.
#pragma once
#include "engine/animation/Animator.h"

class MotionShow : public Component {
    COMPONENT(MotionShow, Component)
public:
    Ref<eng::Animator> Animator;  // none: the one on this object
    StateName State;              // of any layer; none: what the parameters lead to
    LayerName Layer;
    std::vector<ParameterName> Parameters;  // "LookOut=1"
    float Pause = 0.6f;                     // seconds before a motion that ends begins again

    void OnStarted() override;

private:
    Routine Repeat();
    bool Play();
};
