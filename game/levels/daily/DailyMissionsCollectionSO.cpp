#include "game/levels/daily/DailyMissionsCollectionSO.h"

#include "game/levels/daily/DailyMissionRefSO.h"

DESCRIBE(DailyMissionsCollectionSO) {
    FIELDS(MaxMissionsCount, ExpireTime, Groups);
}
