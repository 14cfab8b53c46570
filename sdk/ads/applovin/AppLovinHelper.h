// The way to destroy a loaded ad that nobody should see any more:
//     locator.Resolve<IAppLovinHelper>()->Interstitial.DestroyLoadedAd();
#pragma once
#include "sdk/ads/AdvertisingSource.h"
#include "sdk/ads/applovin/AppLovinSettings.h"

namespace VelloranSDK::Module::AppLovin {

class AppLovinAdvertisingMediatorImplementor;

class IDestroyableAdWrapper : public eng::Object {
    Core::Needed<AppLovinAdvertisingMediatorImplementor> _mediator;

public:
    explicit IDestroyableAdWrapper(Advertising::AdType adType) : AdType(adType) {}
    const Advertising::AdType AdType;

    Advertising::AdEvent OnAdLoaded, OnAdDestroy, OnAdDestroyFailed;
    bool IsAdDestroyEnabled() const {
        return AppLovinAdditionalSettings::Instance().IsAdDestroyEnabled(AdType);
    }
    // The next ad then loads. False when no ad is loaded, when the settings forbid it or when it fails.
    bool DestroyLoadedAd();
};

class IAppLovinHelper {
    BINDABLE(IAppLovinHelper)
public:
    IDestroyableAdWrapper Interstitial{AdType::Interstitial}, Rewarded{AdType::RewardedVideo};
    IDestroyableAdWrapper& Of(AdType type) { return type == AdType::RewardedVideo ? Rewarded : Interstitial; }
};

}  // namespace VelloranSDK::Module::AppLovin
