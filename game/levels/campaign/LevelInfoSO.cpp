#include "game/levels/campaign/LevelInfoSO.h"

DESCRIBE(LevelInfoSO) {
    FIELDS(Name, SceneName, RewardItems, SkipWinScreen, RecommendHealth, TotalEnemyHealth,
           MainLevelRealization, SpecialLevelRealization, UpgradeRecommendation);
}
