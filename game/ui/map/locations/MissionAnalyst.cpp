#include "game/ui/map/locations/MissionAnalyst.h"

DESCRIBE(MissionAnalyst) {}
