#include "game/levels/awards/AchievementsListSO.h"

#include "game/levels/awards/AchievementDataSO.h"

namespace Achievements {

DESCRIBE(AchievementsListSO) {
    FIELDS(Items);
}

}  // namespace Achievements
