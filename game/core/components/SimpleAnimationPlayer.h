// Plays the motion that an animator begins with, from its beginning.
#pragma once
#include "engine/animation/Animator.h"

class SimpleAnimationPlayer : public Component {
    COMPONENT(SimpleAnimationPlayer, Component)
public:
    Ref<Animator> Target;

    void Play();
};
