#include "game/levels/awards/AchievementsTrigger.h"

namespace Achievements {

DESCRIBE(AchievementsTrigger) {
    FIELDS(Key, Ref, DefaultAddValue);
    METHODS((AddStat), (AddStat, int), (AddStatByKey, std::string), (AddStatByKey, std::string, int));
}

}  // namespace Achievements
