#include "game/dev/workshop/speed/PrefScene.h"

DESCRIBE(PrefScene) {}
