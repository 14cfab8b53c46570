#include "game/characters/animation/AnimatorParameterSetter.h"

DESCRIBE(AnimatorParameterSetter) {
    FIELDS(GetAnimator, ValueBool, ValueFloat, ValueInt);
    METHODS(SetBool, SetFloat, SetInt);
}
