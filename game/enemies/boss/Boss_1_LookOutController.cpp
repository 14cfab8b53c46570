#include "game/enemies/boss/Boss_1_LookOutController.h"

DESCRIBE(Boss_1_LookOutController) {}
