// Reports failed answers of outside services to all services that listen. Code 200 is not reported.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

struct ServiceResponseData {
    std::string ServiceName, RequestName;
    // Stays 0 when the caller sets nothing, which differs from 200 and is therefore reported.
    int Code = 0;
    std::string Description;
    bool operator==(const ServiceResponseData&) const = default;
};
// The receiving end, with one adapter for each analytics service that wants these reports. Several
// can be bound at once, and each of them gets the same data.
class IServiceResponseAnalytics {
    BINDABLE(IServiceResponseAnalytics)
public:
    virtual ~IServiceResponseAnalytics() = default;
    virtual void SendServiceResponse(const ServiceResponseData&) = 0;
};
class IServiceResponseAnalyticsService {
    BINDABLE(IServiceResponseAnalyticsService)
public:
    virtual ~IServiceResponseAnalyticsService() = default;
    virtual void SendResponseFromService(const ServiceResponseData&) = 0;
};
// The filter on code 200 sits here and not in the adapters, so an adapter that is called directly
// reports successes too.
class ServiceResponseAnalyticsService final : public IServiceResponseAnalyticsService {
    BINDABLE(ServiceResponseAnalyticsService, IServiceResponseAnalyticsService)
    Core::NeededMany<IServiceResponseAnalytics> _adapters;

public:
    void SendResponseFromService(const ServiceResponseData&) override;
};
class AbstractServicesResponseAnalytics : public IServiceResponseAnalytics {
public:
    // Keeps a reference and no ownership, so the analytics object must outlive this adapter.
    explicit AbstractServicesResponseAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendServiceResponse(const ServiceResponseData&) override;

private:
    IAnalytics& _analytics;
};

}  // namespace VelloranSDK::Module::Analytics
