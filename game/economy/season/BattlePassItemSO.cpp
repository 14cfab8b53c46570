#include "game/economy/season/BattlePassItemSO.h"

namespace BattlePassModule {

DESCRIBE(BattlePassItemSO) {
    FIELDS(RequiredPoints, Key, FreeReward, FreeRewardBigFrame, FreeAutoEquip, PremReward, PremRewardBigFrame,
           PremAutoEquip);
}

}  // namespace BattlePassModule
