// A won level whose reward is still waiting on the win screen. It is saved, so that a player who closes the
// game there finds the level won and paid the next time.
#pragma once
#include "game/economy/rewards/RewardItem.h"

class UnclaimedWin {
public:
    static void Keep(std::vector<GameRewards::RewardData> rewards);  // of the selected mission's level
    static void Forget();                                            // call it in the frame that pays it
    static void ClaimFromLastRun();                                  // once the player's data is loaded
};
