/*
 * Lists the delay as a field; OnCreated reads it once, so later changes have no effect.
 */
#include "game/core/components/DestroyAfterTime.h"

DESCRIBE(DestroyAfterTime) {
    FIELDS(Time);
}
