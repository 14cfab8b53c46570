/*
 * Keeps one event filter per service name and hands it out as a shared pointer. Setting and
 * getting take the same lock, but callers use the filter after the lock is released. Their share
 * keeps it alive even if another thread replaces it meanwhile.
 */
#include "sdk/analytics/AnalyticsFilter.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

void AnalyticsFilter::SetFilterForService(const std::string& serviceName, Filter filter) {
    if (filter) {
        Velloran::Logger().LogInfo([&] {
            std::string line = "Set filter for " + serviceName + " with events:";
            for (const std::string& event : filter->GetBlockedEvents()) line += " " + event + ";";
            return line;
        });
    } else {
        Velloran::Logger().LogWarning("Set empty filter for " + serviceName +
                                      ", check for proper json format of filter");
    }
    // Taken after the logging, so GetBlockedEvents and the logger run without holding up other
    // threads.
    std::lock_guard guard(_lock);
    // A null filter is stored too and replaces the earlier one, after which the service has no
    // filter.
    _filters[serviceName] = std::move(filter);
}
AnalyticsFilter::Filter AnalyticsFilter::GetFilterForService(const std::string& serviceName) const {
    std::lock_guard guard(_lock);
    auto found = _filters.find(serviceName);
    return found == _filters.end() ? nullptr : found->second;
}

}  // namespace VelloranSDK::Module::Analytics
