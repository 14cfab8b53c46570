// All achievements, in the order in which their page shows them.
#pragma once

namespace Achievements {

class AchievementDataSO;

class AchievementsListSO : public Asset {
    ASSET(AchievementsListSO, Asset)
public:
    std::vector<Ref<AchievementDataSO>> Items;
};

}  // namespace Achievements
