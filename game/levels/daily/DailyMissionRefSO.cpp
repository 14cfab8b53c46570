#include "game/levels/daily/DailyMissionRefSO.h"

DESCRIBE(DailyMissionRefSO) {
    FIELDS(ReferenceKey, Info, ProgressKey, Required, Reward);
}
