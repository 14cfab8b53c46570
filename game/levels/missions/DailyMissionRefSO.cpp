#include "game/levels/missions/DailyMissionRefSO.h"

DESCRIBE(DailyMissionRefSO) {
    FIELDS(ReferenceKey, Info, ProgressKey, Required, Reward);
}
