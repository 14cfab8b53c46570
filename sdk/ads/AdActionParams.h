// What every event of an ad carries.
#pragma once
#include "sdk/ads/AdTypes.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Advertising {

class AdvertisingShowCounter;

// Starts out as an Error without a type, so an event that nobody filled in doesn't pass for a
// success.
struct IAdActionParams {
    virtual ~IAdActionParams() = default;
    Advertising::AdType AdType = AdType::None;
    AdActionResultType ActionResultType = AdActionResultType::Error;
    int ErrorCode = 0;
    std::string ErrorMessage, MediationName, AdNetworkName, Placement, CreativeId;
    // Stay 0 until SetCounters runs, which AdvertisingAnalyticsSupport does just before it reports
    // an event.
    int RetryCount = 0, ShowInSessionCount = 0, ShowInLifetimeCount = 0;

    // Leaves ActionResultType alone; whoever reports a failure sets that separately.
    void SetError(int code, std::string message) {
        ErrorCode = code;
        ErrorMessage = std::move(message);
    }
    void SetCounters(const AdvertisingShowCounter&);
    const char* AdTypeName() const;  // "video", "interstitial", "banner"
};

struct IMediationAdActionParams : IAdActionParams {
    std::string AdUnitId, AdFormatName, CountryCode;
    double Revenue = 0;
    Core::PropertyMap ImpressionParameters;
};

}  // namespace VelloranSDK::Module::Advertising
