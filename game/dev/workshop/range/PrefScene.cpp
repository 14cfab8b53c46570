/*
 * Registers PrefScene without any fields, needs or methods.
 */
#include "game/dev/workshop/range/PrefScene.h"

DESCRIBE(PrefScene) {}
