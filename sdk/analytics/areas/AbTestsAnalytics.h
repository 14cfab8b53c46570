// Tells all services that listen which variant of a test the player is in.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

// Both the single adapters and the service that calls them have this interface, so a caller uses
// many services as if they were one.
class IAbTestsAnalytics {
    BINDABLE(IAbTestsAnalytics)
public:
    virtual ~IAbTestsAnalytics() = default;
    virtual void SetAbProperties(const std::string& remoteServiceAbbreviation, const PropertyMap&) = 0;
    virtual void RemoveAbProperties() = 0;
};
// Adds no methods, but gives the service a type apart from its adapters. Were it among them, its
// calls would recurse without end.
class IAbTestsAnalyticsService : public IAbTestsAnalytics {
    BINDABLE(IAbTestsAnalyticsService)
};
class AbTestsAnalyticsService final : public IAbTestsAnalyticsService {
    BINDABLE(AbTestsAnalyticsService, IAbTestsAnalyticsService)
    Core::NeededMany<IAbTestsAnalytics> _adapters;

public:
    void SetAbProperties(const std::string& remoteServiceAbbreviation, const PropertyMap&) override;
    void RemoveAbProperties() override;
};

}  // namespace VelloranSDK::Module::Analytics
