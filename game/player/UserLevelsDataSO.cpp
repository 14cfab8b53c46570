#include "game/player/UserLevelsDataSO.h"

DESCRIBE(UserLevelsDataSO) {
    FIELDS(Levels);
}
