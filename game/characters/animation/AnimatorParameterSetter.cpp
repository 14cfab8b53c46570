#include "game/characters/animation/AnimatorParameterSetter.h"

DESCRIBE(AnimatorParameterSetter) {
    FIELDS(GetAnimator, ValueBool, ValueFloat, ValueInt);
    NEEDS(GetAnimator);
    METHODS(SetBool, SetFloat, SetInt);
}
