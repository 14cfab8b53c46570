#include "game/levels/awards/AchievementDataSO.h"

namespace Achievements {

DESCRIBE(AchievementDataSO) {
    FIELDS(ID, StatKey, ValueForOpen, OpenedIcon, ClosedIcon, Header, Description, CanX2, RewardItems);
}
DESCRIBE(AchievementsListSO) {
    FIELDS(Items);
}

}  // namespace Achievements
