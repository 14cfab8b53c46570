/*
 * Checks a request to destroy a loaded full-screen ad and hands it to the source that holds the
 * ad.
 */
#include "sdk/ads/applovin/AppLovinHelper.h"

#include "sdk/ads/applovin/AppLovinFullScreenSource.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;

bool IDestroyableAdWrapper::DestroyLoadedAd() {
    const char* name =
        AdType == AdType::RewardedVideo ? "AppLovinRewardedSource" : "AppLovinInterstitialSource";
    auto mediator = _mediator.Get();
    auto* source = mediator ? mediator->FullScreenSource(AdType) : nullptr;
    // The cases are checked in order: a missing mediator or source first, then the settings, so
    // only a permitted request reaches the source.
    if (!source) Velloran::Logger().LogError("{0} is not initialised.", name);
    else if (!IsAdDestroyEnabled())
        Velloran::Logger().LogError("{0}: Not allowed to destroy ad for type: {1}.", name, NameOf(AdType));
    else return source->DestroyLoadedAd();
    return false;
}

}  // namespace VelloranSDK::Module::AppLovin
