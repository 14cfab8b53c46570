/*
 * Describes the component that retries lost levels; it has no fields.
 */
#include "game/autoplayer/LostLevelRetry.h"

DESCRIBE(LostLevelRetry) {}
