/*
 * Describes Time, the one field set from outside.
 */
#include "game/ambient/DestroyAfterTime.h"

DESCRIBE(DestroyAfterTime) {
    FIELDS(Time);
}
