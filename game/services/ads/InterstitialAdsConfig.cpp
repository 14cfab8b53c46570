#include "game/services/ads/InterstitialAdsConfig.h"

DESCRIBE(InterstitialAdsConfig) {
    FIELDS(StartFactor, MinimalFactor, LevelWinFactor, RewardFactor, IAPFactor, ShowAfterLevelComplete,
           AdFactorTimeList, TestAdFactor);
    METHODS(PrintTestTime);
}

// Uses the row with the smallest factor that is not below `factor`. When `factor` is above all rows, the
// first row counts.
int64_t InterstitialAdsConfig::GetTimerValueOfAdFactor(float factor) const {
    if (AdFactorTimeList.empty()) return 0;
    size_t row = 0;
    while (row + 1 < AdFactorTimeList.size() && AdFactorTimeList[row + 1].Factor >= factor) ++row;
    return AdFactorTimeList[row].Time;
}
