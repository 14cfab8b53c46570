// Plays an animator's first motion from its beginning.
#pragma once
#include "engine/animation/Animator.h"

class SimpleAnimationPlayer : public Component {
    COMPONENT(SimpleAnimationPlayer, Component)
public:
    Ref<Animator> Target;

    void Play();
};
