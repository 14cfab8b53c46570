// Sets an animator's parameters from a scene's events.
#pragma once
#include "engine/animation/Animator.h"

class AnimatorParameterSetter : public Component {
    COMPONENT(AnimatorParameterSetter, Component)
public:
    Ref<Animator> GetAnimator;
    bool ValueBool = false;
    float ValueFloat = 0;
    int ValueInt = 0;

    void SetBool(std::string parameter) { GetAnimator->SetBool(parameter, ValueBool); }
    void SetFloat(std::string parameter) { GetAnimator->SetFloat(parameter, ValueFloat); }
    void SetInt(std::string parameter) { GetAnimator->SetInteger(parameter, ValueInt); }
};
