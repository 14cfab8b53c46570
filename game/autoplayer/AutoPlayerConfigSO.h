// How well the automated player plays.
#pragma once

class AutoPlayerConfigSO : public Asset {
    ASSET(AutoPlayerConfigSO, Asset)
public:
    float LevelTimeScale = 4;
    bool OverHealth = true, SuperWeapon = true;  // the cheats of usual levels
    bool SkipAds = true;
    bool SkipReward = true;  // what a level offers on the way is declined
};
