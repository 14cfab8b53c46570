#include "game/dev/workshop/shop/DailyMissionProgressorTest.h"

DESCRIBE(DailyMissionProgressorTest) {
    FIELDS(GetManager, MissionRef);
    METHODS(AddProgress);
}
