// Classes whose fields follow remote values.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/core/abstraction/RemoteValues.h"
#include "sdk/remoteconfig/ConfigValue.h"

namespace VelloranSDK::Module::RemoteConfig {

class IRemoteConfigData : public eng::Object {
    BINDABLE(IRemoteConfigData)
public:
    virtual const char* ClassName() const = 0;
    virtual bool IsPermanent() const { return true; }  // filled at the start only
    virtual void UpdateNotify() = 0;

    void FillFrom(const KeyValues& defaults);   // keys that are missing leave their fields as they are
    void FillFrom(const Core::IValuesGetter&);  // here they empty them

protected:
    using Field = std::variant<std::string*, int*, int64_t*, bool*, float*, double*>;
    std::vector<std::pair<std::string, Field>> _fields;  // by their remote keys
};

template <class T>
class AbstractRemoteData : public IRemoteConfigData {
public:
    eng::Event<T&> Updated;
    void UpdateNotify() override { Updated.Raise(static_cast<T&>(*this)); }
};

// Which events each analytics service must not get: JSON texts like {"BlockedEvents":["name"]}.
class FilterData final : public AbstractRemoteData<FilterData> {
    BINDABLE(FilterData, IRemoteConfigData)
public:
    static constexpr const char* DefaultValue = R"({"BlockedEvents":[""]})";
    static const char* const OrvixDefaultFilter;
    FilterData();
    const char* ClassName() const override { return TypeName; }
    bool IsPermanent() const override { return false; }
    std::string AppMetricaAnalyticsFilter = DefaultValue, AppsFlyerAnalyticsFilter = DefaultValue,
                FirebaseAnalyticsFilter = DefaultValue, OrvixAnalyticsFilter = OrvixDefaultFilter;
};

struct ABTest {
    std::string Name, Group;
    bool operator==(const ABTest&) const = default;
};
class AbTestData final : public AbstractRemoteData<AbTestData> {
    BINDABLE(AbTestData, IRemoteConfigData)
public:
    const char* ClassName() const override { return TypeName; }
    bool IsPermanent() const override { return false; }
    std::vector<ABTest> ABTests;
    void SetAbTestData(std::vector<ABTest> tests) {
        ABTests = std::move(tests);
        UpdateNotify();
    }
};

class EventFilter final : public Analytics::IEventFilter {
public:
    explicit EventFilter(std::vector<std::string> blocked) : _blocked(std::move(blocked)) {}
    bool CanSendEvent(const std::string& eventName) const override;
    std::vector<std::string> GetBlockedEvents() const override { return _blocked; }
    // None for an empty or broken text; the latter is logged.
    static std::shared_ptr<const EventFilter> Create(const char* tag, const std::string& json);

private:
    std::vector<std::string> _blocked;
};

// The data classes that the text sdk/RemoteDataTypes.txt names, one a line.
std::vector<std::shared_ptr<IRemoteConfigData>> RegisterRemoteData(Core::ServiceLocator&);

}  // namespace VelloranSDK::Module::RemoteConfig
