/*
 * Describes the marker component, which has no fields or behaviour.
 */
#include "game/ui/base/GuitarPoint.h"

DESCRIBE(GuitarPoint) {}
