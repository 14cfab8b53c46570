/*
 * Passes events to an analytics service, or holds them until it is ready. SendEvent checks the
 * name and the filter, then either sends or caches a call to itself. OnInitialized opens the way
 * and replays the cache in order, so each waiting event is checked against the filter once more,
 * as it stands by then. One recursive lock covers all of this.
 */
#include "sdk/analytics/AnalyticsService.h"

#include "engine/core/text/Text.h"
#include "sdk/analytics/AnalyticsFilter.h"
#include "sdk/core/startup/Guarded.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

// ---- Waiting events
void EventsCache::RegisterEvent(const std::string& eventName, std::function<void()> send) {
    _events.push_back(std::move(send));
    Velloran::Logger().LogInfo("Event '{0}' was added in {1}'s cache", eventName, _serviceName);
    // With a limit of 1000, the 1001st event is added first and then the oldest is dropped,
    // leaving 1000.
    if (_events.size() <= MAX_EVENTS_IN_CACHE) return;
    _events.pop_front();
    // The exchange returns the old value, so the warning appears only on the first overflow.
    if (!std::exchange(_isOverflowing, true))
        Velloran::Logger().LogWarning(_serviceName + " is not ready and loses its oldest events");
}
void EventsCache::SendAllEvents() {
    Velloran::Logger().LogInfo("Sending all cached events for " + _serviceName);
    // The count is fixed at the start, so events that go back into the cache during sending can't
    // keep the loop running.
    for (size_t left = _events.size(); left > 0 && !_events.empty(); --left) {
        // Moved out and removed before the call, because send may itself change the queue.
        auto send = std::move(_events.front());
        _events.pop_front();
        send();
    }
}

// ---- Sending
void AbstractAnalyticsService::ResolveDependencies(Core::ServiceLocator& locator) {
    _filter = locator.Resolve<IAnalyticsFilter>();
}
void AbstractAnalyticsService::SendEvent(const std::string& eventName, const PropertyMap& properties,
                                         bool force) {
    // Must be recursive: OnInitialized holds it while the cached calls come back into SendEvent.
    std::lock_guard guard(_lock);
    if (!ShouldSendEvent(eventName)) return;
    if (_takesEvents) {
        Core::Guarded(_serviceName, [&] { SendEventToService(eventName, properties, force); });
        return;
    }
    // Name and properties are captured by value, since the caller's references may be gone when
    // the event is sent.
    _cache.RegisterEvent(eventName,
                         [this, eventName, properties, force] { SendEvent(eventName, properties, force); });
}

bool AbstractAnalyticsService::ShouldSendEvent(const std::string& eventName) {
    if (IsBlank(eventName)) {
        Velloran::Logger().LogError(std::string(ServiceName()) + " : has empty event name");
        return false;
    }
    auto filter = _filter ? _filter->GetFilterForAnalytics(*this) : nullptr;
    if (!filter || filter->CanSendEvent(eventName)) return true;
    Velloran::Logger().LogInfo(std::string(ServiceName()) + " : " + eventName + " was blocked by filter");
    return false;
}

void AbstractAnalyticsService::OnInitialized() {
    std::lock_guard guard(_lock);
    // Set before the replay; otherwise each cached call would put its event back into the cache.
    _takesEvents = true;
    _cache.SendAllEvents();
}

}  // namespace VelloranSDK::Module::Analytics
