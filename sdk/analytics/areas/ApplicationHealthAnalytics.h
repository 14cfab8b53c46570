// Reports hangs of the program to all services that listen. The calls come from the watchdog's thread.
#pragma once
#include <atomic>
#include <mutex>

#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/BindInfo.h"
#include "sdk/core/abstraction/IAnrChecker.h"

namespace VelloranSDK::Module::Analytics {

// What an adapter must handle: a hang that seems to be going on, the news that it was a false
// alarm, and a hang found from the session before.
class IApplicationHealthAnalytics {
    BINDABLE(IApplicationHealthAnalytics)
public:
    virtual ~IApplicationHealthAnalytics() = default;
    virtual void LogAnrDetected(const PropertyMap&) = 0;
    virtual void LogAnrFalsePositive(const PropertyMap&) = 0;
    virtual void LogAnrPreviousSession(const PropertyMap&) = 0;
};
// The service is called like an adapter and adds what is needed to set it up: the level and the
// list of adapters.
class IApplicationHealthAnalyticsService : public IApplicationHealthAnalytics {
    BINDABLE(IApplicationHealthAnalyticsService)
public:
    virtual void SetAnrCheckerEventVerbosityLevel(Core::AnrCheckerAnalyticsVerbosityLevel) = 0;
    virtual void Add(std::shared_ptr<IApplicationHealthAnalytics>) = 0;
};
// Calls may come from several threads at once: the lock guards the list of adapters, and the level
// is atomic, so reading it needs no lock.
class ApplicationHealthAnalyticsService final : public IApplicationHealthAnalyticsService {
    BINDABLE(ApplicationHealthAnalyticsService, IApplicationHealthAnalyticsService)
public:
    void Add(std::shared_ptr<IApplicationHealthAnalytics>) override;
    void SetAnrCheckerEventVerbosityLevel(Core::AnrCheckerAnalyticsVerbosityLevel level) override {
        _level = level;
    }
    void LogAnrDetected(const PropertyMap&) override;
    void LogAnrFalsePositive(const PropertyMap&) override;
    void LogAnrPreviousSession(const PropertyMap&) override;

private:
    using Adapters = std::vector<std::shared_ptr<IApplicationHealthAnalytics>>;
    // Takes the lock itself, so it must not be called with the lock held: std::mutex is not
    // recursive.
    Adapters All();
    std::mutex _lock;
    Adapters _adapters;
    // With None as the start value, nothing is reported until a level is set.
    std::atomic<Core::AnrCheckerAnalyticsVerbosityLevel> _level =
        Core::AnrCheckerAnalyticsVerbosityLevel::None;
};
// Ready-made adapter that sends each kind of report as an event with a name of its own, with the
// map unchanged.
class AbstractApplicationHealthAnalytics : public IApplicationHealthAnalytics {
public:
    explicit AbstractApplicationHealthAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void LogAnrDetected(const PropertyMap& map) override { _analytics.SendEvent("anr_detected", map); }
    void LogAnrFalsePositive(const PropertyMap& map) override {
        _analytics.SendEvent("anr_false_positive_detected", map);
    }
    void LogAnrPreviousSession(const PropertyMap& map) override {
        _analytics.SendEvent("anr_previous_session_error", map);
    }

private:
    // Not owned: the analytics object must outlive this adapter, which the service may hold
    // through a shared pointer.
    IAnalytics& _analytics;
};
// Passes the watchdog's reports to the service.
class ApplicationHealthAnalyticsEventHandler final : public Core::IResolvable {
    BINDABLE(ApplicationHealthAnalyticsEventHandler)
public:
    // Subscribes anew at each call, so a second call with the same checker would add a second pair
    // of callbacks.
    void ResolveDependencies(Core::ServiceLocator&) override;
    void CheckPreviousSession();

private:
    // Both pointers are null until ResolveDependencies, and if either stays null there, nothing is
    // subscribed.
    std::shared_ptr<Core::IAnrChecker> _checker;
    std::shared_ptr<IApplicationHealthAnalyticsService> _service;
};

}  // namespace VelloranSDK::Module::Analytics
