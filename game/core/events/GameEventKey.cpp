#include "game/core/events/GameEventKey.h"

DESCRIBE(GameEventKey) {}
