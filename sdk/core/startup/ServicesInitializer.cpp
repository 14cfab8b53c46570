/*
 * Starts a batch of services in order of priority and collects their answers through an event.
 * Initialize enters each service in _all and _silent, OnReport strikes it from _silent, and the
 * report that empties the list calls Finish. Finish runs the two hooks around the change to the
 * initialized state. If time runs out first, Initialize reports the silent services as failed by
 * the same path.
 */
#include "sdk/core/startup/ServicesInitializer.h"

#include <algorithm>

#include "engine/core/time/Time.h"
#include "sdk/core/startup/Guarded.h"
#include "sdk/core/startup/Patience.h"

namespace VelloranSDK::Module::Core {

Routine ServicesInitializer::Initialize(Services services, bool isTrackingEnabled) {
    if (services.empty()) {
        Finish(InitializationStatus::None);
        co_return;
    }
    auto isKnown = [&](auto& service) { return std::find(_all.begin(), _all.end(), service) != _all.end(); };
    // Services from an earlier call are dropped, so that none is subscribed or started twice.
    std::erase_if(services, isKnown);
    // Higher priorities come first, and equal ones go by class name, so the order doesn't depend
    // on how the list was put together.
    std::stable_sort(services.begin(), services.end(), [](auto& a, auto& b) {
        if (a->Priority() != b->Priority()) return a->Priority() > b->Priority();
        return std::string_view(a->ClassName()) < b->ClassName();
    });
    _all.insert(_all.end(), services.begin(), services.end());
    // The whole batch must be in _silent before the first service starts. Otherwise a service that
    // reports at once would empty the list and finish the start while others still wait for their
    // turn.
    for (auto& service : services) _silent.push_back(service.get());
    for (auto& service : services) {
        // The subscription comes before the start, because a service may report from within its
        // own Initialize.
        service->OnServiceInitialized.Add(this, &ServicesInitializer::OnReport);
        if (!Guarded(service->ClassName(), [&] { service->Initialize(isTrackingEnabled); }))
            OnReport(service.get(), InitializationStatus::Failed);
        co_await NextFrame{};
    }
    double end = Time::Real + Patience::Seconds();
    while (!_isInitialized && Time::Real < end) co_await NextFrame{};
    if (_isInitialized) co_return;
    Patience::Lose();
    // OnReport erases from _silent, so the loop walks a copy.
    for (IInitializable* service : std::vector(_silent)) OnReport(service, InitializationStatus::Failed);
}

void ServicesInitializer::OnReport(IInitializable* service, InitializationStatus status) {
    auto isIt = [&](const auto& other) { return other.get() == service; };
    // The event brings a plain pointer; the owning one is looked up in _all. A repeated success
    // isn't entered twice.
    if (status == InitializationStatus::Success && std::none_of(_available.begin(), _available.end(), isIt))
        _available.push_back(*std::find_if(_all.begin(), _all.end(), isIt));
    if (status == InitializationStatus::Failed) {
        _anyFailed = true;
        Velloran::Logger().LogError("Service {0} initialized with status {1}", service->ClassName(),
                                    NameOf(status));
        // A failure takes back an earlier success.
        std::erase_if(_available, isIt);
    }
    std::erase(_silent, service);
    // After the finish a late report still changes _available, but Finish doesn't run again.
    if (!_silent.empty() || _isInitialized) return;
    Finish(_anyFailed ? InitializationStatus::Failed : InitializationStatus::Success);
}

void ServicesInitializer::Finish(InitializationStatus whole) {
    Guarded("the last step before the services count as started",
            [&] { BeforeInitializationCallback(whole); });
    // Set between the hook and the event: the first hook still sees IsInitialized as false, while
    // listeners of OnInitialized see true.
    _isInitialized = true;
    OnInitialized.Raise(whole);
    if (whole != InitializationStatus::None) AfterInitializationCallback(whole);
}

}  // namespace VelloranSDK::Module::Core
