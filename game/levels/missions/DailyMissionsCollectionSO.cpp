#include "game/levels/missions/DailyMissionsCollectionSO.h"

#include "game/levels/missions/DailyMissionRefSO.h"

DESCRIBE(DailyMissionsCollectionSO) {
    FIELDS(MaxMissionsCount, ExpireTime, Groups);
}
