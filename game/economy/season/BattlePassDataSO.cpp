#include "game/economy/season/BattlePassDataSO.h"

DESCRIBE(BattlePassDataSO) {
    FIELDS(UnlockLevelIndex, DefaultData, Items);
}
