// Reports how fetching the remote values went to all services that listen.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

// What a listener must implement. Every method is pure, so a listener has to decide about each
// step, even if it leaves some bodies empty.
class IRemoteConfigAnalytics {
    BINDABLE(IRemoteConfigAnalytics)
public:
    virtual ~IRemoteConfigAnalytics() = default;
    virtual void SendRemotesRequested(const std::string& serviceName) = 0;
    virtual void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) = 0;
    virtual void SendRemotesResponseError(const std::string& serviceName,
                                          const std::string& errorMessage) = 0;
    virtual void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) = 0;
};
// Adds no methods. The separate type lets callers ask for the service that tells everyone, while
// the service asks for plain IRemoteConfigAnalytics listeners. If it were among its own listeners,
// it would call itself without end.
class IRemoteConfigAnalyticsService : public IRemoteConfigAnalytics {
    BINDABLE(IRemoteConfigAnalyticsService)
};
class RemoteConfigAnalyticsService final : public IRemoteConfigAnalyticsService {
    BINDABLE(RemoteConfigAnalyticsService, IRemoteConfigAnalyticsService)
    Core::NeededMany<IRemoteConfigAnalytics> _adapters;

public:
    void SendRemotesRequested(const std::string& serviceName) override;
    void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) override;
    void SendRemotesResponseError(const std::string& serviceName, const std::string& errorMessage) override;
    void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) override;
};
// Ready-made listener that turns each step into an event. It has no pure methods left, so a
// subclass needs to supply little more than the IAnalytics.
class AbstractRemoteConfigAnalytics : public IRemoteConfigAnalytics {
public:
    explicit AbstractRemoteConfigAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendRemotesRequested(const std::string& serviceName) override;
    void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) override;
    void SendRemotesResponseError(const std::string& serviceName, const std::string& errorMessage) override;
    void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) override;

private:
    // Held by reference and not owned, so it must outlive the listener.
    IAnalytics& _analytics;
};

}  // namespace VelloranSDK::Module::Analytics
