#include "game/levels/awards/AchievementDataSO.h"

#include "game/levels/awards/AchievementsSystem.h"

namespace Achievements {

DESCRIBE(AchievementDataSO) {
    FIELDS(ID, StatKey, ValueForOpen, OpenedIcon, ClosedIcon, Header, Description, CanX2, RewardItems);
}

bool AchievementDataSO::IsOpened() const {
    return AchievementsSystem::GetStatG(StatKey) >= ValueForOpen;
}
int AchievementDataSO::Progress() const {
    return std::clamp(AchievementsSystem::GetStatG(StatKey), 0, std::max(ValueForOpen, 0));
}

}  // namespace Achievements
