// How often a service hears of levels and watched ads. An authored rule replaces the module's own.
#pragma once
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

// T is the concrete settings class itself, so each one has its own instance and can be handed to
// the templates below as Settings.
template <class T>
class AnalyticsConstantsSettings : public Core::SettingsScriptable<T> {
public:
    PlatformSequence GameEventSettings, InterstitialEventSettings, RewardedEventSettings;

    // Gives a reference, not a copy: when Or falls back, it refers to the member _game, so the
    // settings object must outlive its use.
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

// Each finished level has an event of its own: "af_level_achieved5".
template <class Settings>
class NumberedGameEventsAnalytics : public AbstractGameEventsAnalytics {
public:
    // The rule is picked once, when the object is built; the ads class below asks Settings again
    // for each ad.
    NumberedGameEventsAnalytics(IGameEventsAnalyticsService& game, IAnalytics& analytics)
        : AbstractGameEventsAnalytics(game, analytics, {}, Settings::Instance().CurrentGameEventSettings()) {}
    // Empty, so a level start sends nothing from here.
    void NotifyLevelStart(int, const std::string&, PropertyMap&) override {}

protected:
    bool IsSendFailedLevelEventsEnabled() const override { return false; }
    std::string GetLevelCompleteEventName(int level, bool) const override {
        return "af_level_achieved" + std::to_string(level);
    }
};

// Each watched ad has an event of its own: "af_ad_reward5".
template <class Settings>
class AbstractMediationAdsAnalytics : public IMediationAdsAnalytics {
public:
    explicit AbstractMediationAdsAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendAdFullyWatched(AdParams params) override {
        bool isRewarded = params.AdType == AdType::RewardedVideo;
        // A watched banner, for example, ends here with a warning and no event.
        if (!isRewarded && params.AdType != AdType::Interstitial)
            return Core::Velloran::Logger().LogWarning("{0}: Not supported AdType ({1})", ClassName(),
                                                       eng::NameOf(params.AdType));
        // The count runs over the player's lifetime. With 5, a rewarded ad gives "af_ad_reward5"
        // and an interstitial "af_ad_interstitial5", provided the rule passes 5.
        int count = params.ShowInLifetimeCount;
        if (IsShouldNotify(count, params.AdType))
            _analytics.SendEvent((isRewarded ? "af_ad_reward" : "af_ad_interstitial") +
                                 std::to_string(count));
    }

protected:
    virtual const char* ClassName() const = 0;
    // Any type but RewardedVideo is measured by the interstitial rule, so the caller must sort out
    // other types first, as SendAdFullyWatched does.
    bool IsShouldNotify(int value, AdType type) const {
        auto& overrides = Settings::Instance();
        return (type == AdType::RewardedVideo ? overrides.CurrentRewardedEventSettings()
                                              : overrides.CurrentInterstitialEventSettings())
            .Passes(value);
    }
    // Not owned: the service must live longer than this object.
    IAnalytics& _analytics;
};

}  // namespace VelloranSDK::Module::Analytics
