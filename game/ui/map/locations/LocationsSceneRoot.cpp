#include "game/ui/map/locations/LocationsSceneRoot.h"

DESCRIBE(LocationsSceneRoot) {
    FIELDS(Target);
    NEEDS(Target);
}
