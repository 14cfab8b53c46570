// What all analytics services share: events wait until the service is ready, and pass its filter.
#pragma once
#include <deque>
#include <mutex>

#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/BindInfo.h"

namespace VelloranSDK::Module::Analytics {

class IAnalyticsFilter;

// Events sent before their service was ready, in order. If there are too many, the oldest are dropped.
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
    bool _takesEvents = false;  // the waiting events have been sent
    std::shared_ptr<IAnalyticsFilter> _filter;
};

}  // namespace VelloranSDK::Module::Analytics
