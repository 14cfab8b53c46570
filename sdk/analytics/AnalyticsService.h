// One outside analytics service as the SDK sees it: named events with properties, which wait until the
// service is ready and pass its filter.
#pragma once
#include <atomic>
#include <deque>
#include <map>
#include <mutex>

#include "sdk/core/BindInfo.h"
#include "sdk/core/startup/Initializable.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Analytics {

using Core::PropertyMap;

class IAnalytics : public Core::AbstractInitializable {
    BINDABLE(IAnalytics)
public:
    virtual const char* ServiceName() const = 0;
    // What `force` means is the service's own matter; most then send their waiting events at once.
    virtual void SendEvent(const std::string& eventName, const PropertyMap& properties = {},
                           bool force = false) = 0;
};

class IEventFilter {
public:
    virtual ~IEventFilter() = default;
    virtual bool CanSendEvent(const std::string& eventName) const = 0;
    virtual std::vector<std::string> GetBlockedEvents() const = 0;
};

// One filter for each service, by its name. None: all events pass.
class IAnalyticsFilter {
    BINDABLE(IAnalyticsFilter)
public:
    using Filter = std::shared_ptr<const IEventFilter>;
    virtual ~IAnalyticsFilter() = default;
    virtual void SetFilterForService(const std::string& serviceName, Filter) = 0;
    virtual Filter GetFilterForService(const std::string& serviceName) const = 0;

    Filter GetFilterForAnalytics(const IAnalytics& analytics) const {
        return GetFilterForService(analytics.ServiceName());
    }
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
    mutable std::mutex _lock;  // the watchdog's thread sends too
    std::map<std::string, Filter> _filters;
};

// Events that came before their service was ready, in their order. The oldest go when there are too many.
class EventsCache {
public:
    static constexpr size_t MAX_EVENTS_IN_CACHE = 1000;
    explicit EventsCache(std::string serviceName) : _serviceName(std::move(serviceName)) {}
    void RegisterEvent(const std::string& eventName, std::function<void()> send);
    void SendAllEvents();

private:
    std::string _serviceName;
    std::deque<std::function<void()>> _events;
    bool _isOverflowing = false;
};

// Events may come from any thread.
class AbstractAnalyticsService : public IAnalytics, public Core::IResolvable {
public:
    explicit AbstractAnalyticsService(const char* serviceName)
        : _serviceName(serviceName), _cache(serviceName) {}
    const char* ServiceName() const override { return _serviceName; }
    void SendEvent(const std::string& eventName, const PropertyMap& properties = {},
                   bool force = false) override;
    void ResolveDependencies(Core::ServiceLocator&) override;

protected:
    virtual void SendEventToService(const std::string& eventName, const PropertyMap& properties,
                                    bool force) = 0;
    bool ShouldSendEvent(const std::string& eventName);
    void OnInitialized() override;

private:
    const char* _serviceName;
    std::recursive_mutex _lock;
    EventsCache _cache;
    bool _takesEvents = false;  // what came before has been sent
    std::shared_ptr<IAnalyticsFilter> _filter;
};

}  // namespace VelloranSDK::Module::Analytics
