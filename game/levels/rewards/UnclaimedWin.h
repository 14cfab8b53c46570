// A won level whose pay waits on the win screen. It is kept, so that whoever closes the game there finds the
// level won and paid when he comes back.
#pragma once
#include "game/economy/rewards/RewardItem.h"

class UnclaimedWin {
public:
    static void Keep(std::vector<GameRewards::RewardData> rewards);  // of the selected mission's level
    static void Forget();                                            // in the frame that pays it
    static void ClaimFromLastRun();                                  // once the player's data are there
};
