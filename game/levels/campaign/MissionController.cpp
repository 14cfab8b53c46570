#include "game/levels/campaign/MissionController.h"

DESCRIBE(MissionController) {}
