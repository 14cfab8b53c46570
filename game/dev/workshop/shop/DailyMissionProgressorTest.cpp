#include "game/dev/workshop/shop/DailyMissionProgressorTest.h"

DESCRIBE(DailyMissionProgressorTest) {
    FIELDS(GetManager, MissionRef);
    NEEDS(GetManager, MissionRef);
    METHODS(AddProgress);
}
