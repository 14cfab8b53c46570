#include "game/characters/animation/AnimatorStateEvent.h"

DESCRIBE(AnimatorStateEvent) {
    FIELDS(Key);
}
