// Which events a service must not get.
#pragma once
#include <map>
#include <mutex>

#include "sdk/analytics/IAnalytics.h"

namespace VelloranSDK::Module::Analytics {

// Filters are shared as pointers to const and can be asked by several threads at once, so
// implementations should not change state in these methods without their own locking.
class IEventFilter {
public:
    virtual ~IEventFilter() = default;
    virtual bool CanSendEvent(const std::string& eventName) const = 0;
    virtual std::vector<std::string> GetBlockedEvents() const = 0;
};

// One filter per service, found by the service's name. Without a filter, all events pass.
class IAnalyticsFilter {
    BINDABLE(IAnalyticsFilter)
public:
    using Filter = std::shared_ptr<const IEventFilter>;
    virtual ~IAnalyticsFilter() = default;
    virtual void SetFilterForService(const std::string& serviceName, Filter) = 0;
    // Null means that the service has no filter, so callers must check before using the result.
    virtual Filter GetFilterForService(const std::string& serviceName) const = 0;

    Filter GetFilterForAnalytics(const IAnalytics& analytics) const {
        return GetFilterForService(analytics.ServiceName());
    }
    // The name must equal the service's ServiceName() to the letter, since GetFilterForAnalytics
    // looks it up by that. The map compares case as well: a filter stored under "Appsflyer" would
    // not be found for "AppsFlyer".
    void SetOrventoFilter(Filter filter) { SetFilterForService("Orvento", std::move(filter)); }
    void SetAppMetricaAnalyticsFilter(Filter filter) { SetFilterForService("AppMetrica", std::move(filter)); }
    void SetAppsFlyerAnalyticsFilter(Filter filter) { SetFilterForService("AppsFlyer", std::move(filter)); }
    void SetFirebaseAnalyticsFilter(Filter filter) { SetFilterForService("Firebase", std::move(filter)); }
};

class AnalyticsFilter final : public IAnalyticsFilter {
    BINDABLE(AnalyticsFilter, IAnalyticsFilter)
public:
    void SetFilterForService(const std::string& serviceName, Filter) override;
    Filter GetFilterForService(const std::string& serviceName) const override;

private:
    // Mutable because the const getter has to lock it as well.
    mutable std::mutex _lock;  // the watchdog's thread sends too
    std::map<std::string, Filter> _filters;
};

}  // namespace VelloranSDK::Module::Analytics
