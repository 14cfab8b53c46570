// A mediation service: it finds the best ad among many networks.
#pragma once
#include "sdk/ads/AdvertisingSource.h"
#include "sdk/core/startup/Initializable.h"

namespace VelloranSDK::Module::Advertising {

class IAdvertisingMediator : public Core::AbstractInitializable {
    BINDABLE(IAdvertisingMediator)
public:
    std::vector<std::shared_ptr<AdvertisingSourceBase>> SupportedAdsModules;

    virtual bool IsSupportedByCurrentPlatform() const { return true; }
    virtual std::string MediationName() const = 0;
    virtual std::string MediationVersion() const = 0;
    virtual void ValidateIntegration() = 0;
};

}  // namespace VelloranSDK::Module::Advertising
