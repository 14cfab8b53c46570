#include "game/services/ads/InterstitialAdsConfig.h"

DESCRIBE(InterstitialAdsConfig) {
    FIELDS(StartFactor, MinimalFactor, LevelWinFactor, RewardFactor, IAPFactor, ShowAfterLevelComplete,
           AdFactorTimeList, TestAdFactor);
    METHODS(PrintTestTime);
}

// The time of the smallest factor that is not below the one asked for. Above the first row its time counts,
// below the last row the last one's.
int64_t InterstitialAdsConfig::GetTimerValueOfAdFactor(float factor) const {
    if (AdFactorTimeList.empty()) return 0;
    size_t row = 0;
    while (row + 1 < AdFactorTimeList.size() && AdFactorTimeList[row + 1].Factor >= factor) ++row;
    return AdFactorTimeList[row].Time;
}
