/*
 * Registers Items as the field of this list asset; it has no other behaviour.
 */
#include "game/core/utility/IntArraySO.h"

DESCRIBE(IntArraySO) {
    FIELDS(Items);
}
