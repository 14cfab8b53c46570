// How often a service hears of levels and watched ads: authored for each module, else the module's own rule.
#pragma once
#include "sdk/analytics/areas/GameEventsAnalytics.h"

namespace VelloranSDK::Module::Analytics {

template <class T>
class AnalyticsConstantsSettings : public Core::SettingsScriptable<T> {
public:
    PlatformSequence GameEventSettings, InterstitialEventSettings, RewardedEventSettings;

    const EventsSequenceLogicSettings& CurrentGameEventSettings() const {
        return GameEventSettings.Or(_game);
    }
    const EventsSequenceLogicSettings& CurrentInterstitialEventSettings() const {
        return InterstitialEventSettings.Or(_interstitial);
    }
    const EventsSequenceLogicSettings& CurrentRewardedEventSettings() const {
        return RewardedEventSettings.Or(_rewarded);
    }

private:
    const EventsSequenceLogicSettings _game{5, 20}, _interstitial{5, 15}, _rewarded{5, 10};
};

}  // namespace VelloranSDK::Module::Analytics
