/*
 * Turns the watchdog's reports into property maps and hands them to the adapters, as far as the
 * verbosity level allows. The event handler finds the checker and the service in
 * ResolveDependencies and subscribes there; CheckPreviousSession works only after that.
 */
#include "sdk/analytics/areas/ApplicationHealthAnalytics.h"

#include "sdk/core/ServiceLocator.h"

namespace VelloranSDK::Module::Analytics {

using Level = Core::AnrCheckerAnalyticsVerbosityLevel;

void ApplicationHealthAnalyticsService::Add(std::shared_ptr<IApplicationHealthAnalytics> adapter) {
    std::lock_guard guard(_lock);
    _adapters.push_back(std::move(adapter));
}
ApplicationHealthAnalyticsService::Adapters ApplicationHealthAnalyticsService::All() {
    std::lock_guard guard(_lock);
    // Returns a copy, so adapters are called without the lock held. One of them may call Add
    // without a deadlock, and the newcomer gets its first report the next time.
    return _adapters;
}
void ApplicationHealthAnalyticsService::LogAnrDetected(const PropertyMap& map) {
    // Reports from the running session need level All.
    if (_level != Level::All) return;
    for (auto& adapter : All()) adapter->LogAnrDetected(map);
}
void ApplicationHealthAnalyticsService::LogAnrFalsePositive(const PropertyMap& map) {
    if (_level != Level::All) return;
    for (auto& adapter : All()) adapter->LogAnrFalsePositive(map);
}
void ApplicationHealthAnalyticsService::LogAnrPreviousSession(const PropertyMap& map) {
    // A hang in the previous session is reported at each level but None.
    if (_level == Level::None) return;
    for (auto& adapter : All()) adapter->LogAnrPreviousSession(map);
}

static PropertyMap HandleAnrStackTrace(const Core::IAnrCheckerData& data) {
    return {{"title", data.Title}, {"device", data.Device}, {"stack_trace", data.StackTrace}};
}
void ApplicationHealthAnalyticsEventHandler::ResolveDependencies(Core::ServiceLocator& locator) {
    _checker = locator.Resolve<Core::IAnrChecker>();
    _service = locator.Resolve<IApplicationHealthAnalyticsService>();
    if (!_checker || !_service) return;
    // Set before subscribing, because the service starts at None and would drop a report that came
    // first.
    _service->SetAnrCheckerEventVerbosityLevel(_checker->GetEventSettings());
    // The checker's callbacks hold the service weakly, so they don't keep it alive; a report that
    // comes after its end is ignored.
    std::weak_ptr<IApplicationHealthAnalyticsService> service = _service;
    _checker->OnPossibleAnrDetected([service](const Core::IAnrCheckerData& data) {
        if (auto live = service.lock()) live->LogAnrDetected(HandleAnrStackTrace(data));
    });
    _checker->OnFalseAnrDetected([service](const Core::IAnrCheckerData& data) {
        if (auto live = service.lock()) live->LogAnrFalsePositive(HandleAnrStackTrace(data));
    });
}
void ApplicationHealthAnalyticsEventHandler::CheckPreviousSession() {
    if (!_checker || !_service) return;
    if (auto data = _checker->WasAnrInPreviousSession())
        _service->LogAnrPreviousSession(HandleAnrStackTrace(*data));
}

}  // namespace VelloranSDK::Module::Analytics
