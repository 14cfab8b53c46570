#include "game/levels/campaign/LocationSO.h"

DESCRIBE(LocationSO) {
    FIELDS(Name, Key, AlwaysLocked, View, Missions);
}
