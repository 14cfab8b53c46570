// How often an ad may come between two levels. Winning levels makes ads come sooner; watching videos and
// buying things makes them come later.
#pragma once

class InterstitialAdsConfig : public Asset {
    ASSET(InterstitialAdsConfig, Asset)
public:
    struct AdFactorTimePair {
        float Factor = 0;
        int64_t Time = 0;  // seconds between two ads
    };
    int StartFactor = 100;
    float MinimalFactor = 0;
    float LevelWinFactor = -2.5f, RewardFactor = 20, IAPFactor = 150;  // what each event adds to the factor
    int ShowAfterLevelComplete = 7;                  // the first level of the campaign with ads
    std::vector<AdFactorTimePair> AdFactorTimeList;  // in order of falling factors
    float TestAdFactor = 100;

    int64_t GetTimerValueOfAdFactor(float factor) const;
    void PrintTestTime() { LogInfo("Timer = {0}", GetTimerValueOfAdFactor(TestAdFactor)); }
};
RECORD(InterstitialAdsConfig::AdFactorTimePair, Factor, Time)
