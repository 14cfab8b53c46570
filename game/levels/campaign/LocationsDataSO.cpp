#include "game/levels/campaign/LocationsDataSO.h"

#include "game/levels/campaign/LevelInfoSO.h"

DESCRIBE(MissionSO) {
    FIELDS(Key, IsMain, Levels, AllwaysActive, StartLoopOffset);
}
DESCRIBE(LocationSO) {
    FIELDS(Name, Key, AlwaysLocked, View, Missions);
}
DESCRIBE(LocationsDataSO) {
    FIELDS(Items);
}
