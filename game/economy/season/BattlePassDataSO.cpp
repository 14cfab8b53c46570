#include "game/economy/season/BattlePassDataSO.h"

namespace BattlePassModule {

DESCRIBE(BattlePassItemSO) {
    FIELDS(RequiredPoints, Key, FreeReward, FreeRewardBigFrame, FreeAutoEquip, PremReward, PremRewardBigFrame,
           PremAutoEquip);
}

}  // namespace BattlePassModule

DESCRIBE(BattlePassDataSO) {
    FIELDS(UnlockLevelIndex, DefaultData, Items);
}
