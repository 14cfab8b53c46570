#include "game/levels/missions/DailyMissionsCollectionSO.h"

DESCRIBE(DailyMissionRefSO) {
    FIELDS(ReferenceKey, Info, ProgressKey, Required, Reward);
}
DESCRIBE(DailyMissionsCollectionSO) {
    FIELDS(MaxMissionsCount, ExpireTime, Groups);
}
