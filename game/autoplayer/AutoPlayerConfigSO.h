// How well the automated player plays.
#pragma once

class AutoPlayerConfigSO : public Asset {
    ASSET(AutoPlayerConfigSO, Asset)
public:
    float LevelTimeScale = 4;
    bool OverHealth = true, SuperWeapon = true;  // the cheats in normal levels
    bool SkipAds = true;
    bool SkipReward = true;  // declines what a level offers on the way
};
