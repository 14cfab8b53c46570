// Which events each analytics service must not get: JSON texts like {"BlockedEvents":["name"]}.
#pragma once
#include "sdk/analytics/AnalyticsFilter.h"
#include "sdk/remoteconfig/RemoteData.h"

namespace VelloranSDK::Module::RemoteConfig {

class FilterData final : public AbstractRemoteData<FilterData> {
    BINDABLE(FilterData, IRemoteConfigData)
public:
    static constexpr const char* DefaultValue = R"({"BlockedEvents":[""]})";
    static const char* const OrvixDefaultFilter;
    FilterData();
    bool IsPermanent() const override { return false; }
    std::string AppMetricaAnalyticsFilter = DefaultValue, AppsFlyerAnalyticsFilter = DefaultValue,
                FirebaseAnalyticsFilter = DefaultValue, OrvixAnalyticsFilter = OrvixDefaultFilter;
};

class EventFilter final : public Analytics::IEventFilter {
public:
    explicit EventFilter(std::vector<std::string> blocked) : _blocked(std::move(blocked)) {}
    bool CanSendEvent(const std::string& eventName) const override;
    std::vector<std::string> GetBlockedEvents() const override { return _blocked; }
    // Null for an empty or invalid text; an invalid text is logged.
    static std::shared_ptr<const EventFilter> Create(const char* tag, const std::string& json);

private:
    std::vector<std::string> _blocked;
};

}  // namespace VelloranSDK::Module::RemoteConfig
