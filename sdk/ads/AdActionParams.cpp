/*
 * Copies show counts into the data of an ad event and gives the text for its ad type.
 */
#include "sdk/ads/AdActionParams.h"

#include "sdk/ads/AdvertisingShowCounter.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Advertising {

using Core::Velloran;

void IAdActionParams::SetCounters(const AdvertisingShowCounter& counter) {
    // The counts are a snapshot: later changes of the counter don't reach data that is already
    // filled.
    RetryCount = counter.RetryCounter.Count();
    ShowInSessionCount = counter.ShowInSessionCounter.Count();
    ShowInLifetimeCount = counter.ShowInLifetimeCounter.Count();
}

const char* IAdActionParams::AdTypeName() const {
    switch (AdType) {
        case AdType::RewardedVideo: return "video";
        case AdType::Interstitial: return "interstitial";
        case AdType::Banner: return "banner";
        case AdType::None: return "None";
    }
    // Reached by values that match no case, such as RewardedVideo and Interstitial combined, which
    // make 3.
    Velloran::Logger().LogError("Unsupported AdType: {0}", int(AdType));
    return "None";
}

}  // namespace VelloranSDK::Module::Advertising
