/*
 * Registers the ShelterGhost type without describing any fields or methods.
 */
#include "game/characters/cover/ShelterGhost.h"

DESCRIBE(ShelterGhost) {}
