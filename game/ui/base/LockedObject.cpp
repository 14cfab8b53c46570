#include "game/ui/base/LockedObject.h"

DESCRIBE(LockedObject) {}
