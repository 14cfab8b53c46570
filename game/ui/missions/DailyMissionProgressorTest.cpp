#include "game/ui/missions/DailyMissionProgressorTest.h"

DESCRIBE(DailyMissionProgressorTest) {
    FIELDS(GetManager, MissionRef);
    METHODS(AddProgress);
}
