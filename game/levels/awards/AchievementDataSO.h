// An achievement: a goal for one of the player's statistics, with a reward.
#pragma once
#include "game/economy/rewards/RewardItem.h"

namespace Achievements {

class AchievementDataSO : public Asset {
    ASSET(AchievementDataSO, Asset)
public:
    std::string ID, StatKey;
    int ValueForOpen = 1;  // achieved when the statistic reaches this value
    Ref<Sprite> OpenedIcon, ClosedIcon;
    std::string Header, Description;
    bool CanX2 = true;  // a video may double the rewards
    std::vector<GameRewards::RewardItem> RewardItems;

    bool IsOpened() const;
    int Progress() const;  // 0 to ValueForOpen
};

}  // namespace Achievements
