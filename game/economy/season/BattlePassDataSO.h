// A season of the battle pass.
#pragma once
#include "game/core/save/records/BattlePassData.h"
#include "game/economy/season/BattlePassItemSO.h"

class BattlePassDataSO : public Asset {
    ASSET(BattlePassDataSO, Asset)
public:
    int UnlockLevelIndex = 11;  // offered from this level of the campaign on
    BattlePassModule::BattlePassData DefaultData;
    std::vector<Ref<BattlePassModule::BattlePassItemSO>> Items;  // sorted by points
};
