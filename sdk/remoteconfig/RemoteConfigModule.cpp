/*
 * Installs the remote config module and connects its values with analytics. InstallModule binds
 * the config and fills the data objects with defaults, Initialize starts the config, and
 * PostInitialize adds the A/B test control. From then on data objects announce changes through
 * Updated: RemoteEventControl answers with new event filters, AbTestControl with the player's
 * tests. With Firebase as the preferred service, FirebaseAbTestInstaller finds those tests among
 * the remote values after each status change.
 */
#include "sdk/remoteconfig/RemoteConfigModule.h"

#include "sdk/analytics/areas/AbTestsAnalytics.h"
#include "sdk/core/Velloran.h"
#include "sdk/remoteconfig/AbTestData.h"
#include "sdk/remoteconfig/FilterData.h"
#include "sdk/remoteconfig/RemoteConfig.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;

static Core::RemoteConfigServiceType PreferredService() {
    return Velloran::Settings().RemoteConfigSettings.PreferredRemoteConfigService;
}

namespace {

// Gives each analytics service its filter.
class RemoteEventControl final : public Object {
    BINDABLE(RemoteEventControl)
public:
    RemoteEventControl() {
        Core::ServiceLocator& locator = Velloran::ServiceLocator();
        auto data = locator.Resolve<FilterData>();
        if (!data) return;
        // The filters apply at once with what the data holds, so that events sent before the first
        // fetch ends are filtered too.
        Apply(*data);
        locator.Resolve<IRemoteConfig>()->InvokeOnFullyInitialized(this, [this, data] {
            // UpdateCache has filled the data by the time this runs. Changes are followed only
            // from here on, so the filters are built again for the values that came in between.
            Apply(*data);
            data->Updated.Add(this, &RemoteEventControl::Apply);
        });
    }

private:
    void Apply(FilterData& data) {
        auto filter = Velloran::ServiceLocator().Resolve<Analytics::IAnalyticsFilter>();
        if (!filter) return;
        // Create gives null for an empty or invalid text, and the setter gets that null as it is.
        filter->SetOrventoFilter(EventFilter::Create("Orvix", data.OrvixAnalyticsFilter));
        filter->SetAppMetricaAnalyticsFilter(EventFilter::Create("AM", data.AppMetricaAnalyticsFilter));
        filter->SetFirebaseAnalyticsFilter(EventFilter::Create("FBS", data.FirebaseAnalyticsFilter));
        filter->SetAppsFlyerAnalyticsFilter(EventFilter::Create("AF", data.AppsFlyerAnalyticsFilter));
    }
};

// Tells analytics which tests the player takes part in.
class AbTestControl final : public Object {
    BINDABLE(AbTestControl)
public:
    AbTestControl() {
        Core::ServiceLocator& locator = Velloran::ServiceLocator();
        auto data = locator.Resolve<AbTestData>();
        if (!data) return;
        // If the config is already fully initialized, this runs at once and sends the tests stored
        // so far. Otherwise it runs on the first status, just before StatusChanged, so the
        // subscription is in place when FirebaseAbTestInstaller stores the tests.
        locator.Resolve<IRemoteConfig>()->InvokeOnFullyInitialized(this, [this, data] {
            Send(*data);
            data->Updated.Add(this, &AbTestControl::Send);
        });
    }

private:
    void Send(AbTestData& data) {
        auto analytics = Velloran::ServiceLocator().Resolve<Analytics::IAbTestsAnalyticsService>();
        // Without tests nothing is sent. That is the usual case for the first Send on the first
        // status, as the tests are stored a moment later.
        if (data.ABTests.empty() || !analytics) return;
        Core::PropertyMap properties;
        for (const ABTest& test : data.ABTests)
            if (!properties.Add(test.Name, test.Group))
                Velloran::Logger().LogWarning("two tests are called " + test.Name + "; the first counts");
        bool isFirebase = PreferredService() == Core::RemoteConfigServiceType::Firebase;
        analytics->SetAbProperties(isFirebase ? "FBS" : "GMA", properties);
    }
};

// A test is a pair of remote keys: "AbTestName" and "AbTestGroup", each followed by its id.
class FirebaseAbTestInstaller final : public Object, public Core::AbstractServiceInstaller {
public:
    static constexpr std::string_view AbTestNamePrefix = "AbTestName", AbTestGroupPrefix = "AbTestGroup";
    const char* Name() const override { return "FirebaseAbTestInstaller"; }
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::Default; }

protected:
    void Install() override {
        if (auto config = Locator().Resolve<IRemoteConfig>())
            config->StatusChanged.Add(this, &FirebaseAbTestInstaller::OnStatusChanged);
    }

private:
    // Collects the pairs from the table and hands them to AbTestData, whose Updated event carries
    // them on to AbTestControl.
    void OnStatusChanged(RemoteConfigStatus status) {
        auto data = Locator().Resolve<AbTestData>();
        if (!data || status == RemoteConfigStatus::NotInitialized) return;
        std::vector<ABTest> tests;
        auto config = Locator().Resolve<IRemoteConfig>();
        // The table's own status is asked and not the argument, since a locked table keeps its old
        // values and status whatever the service reports. With mere defaults the list stays empty
        // and replaces an earlier one.
        if (config->Status() != RemoteConfigStatus::Defaults) {
            Velloran::Logger().LogInfo("[RemoteConfig] [Firebase] Ab test check");
            for (auto& [key, name] : *config->Cache.Values) {
                if (!key.starts_with(AbTestNamePrefix)) continue;
                // "AbTestName7" leaves the id "7", which leads to the key "AbTestGroup7". A name
                // key without its group key is skipped in silence; an empty text in either is
                // logged.
                std::string id = key.substr(AbTestNamePrefix.size());
                auto group = config->Cache.Values->find(std::string(AbTestGroupPrefix) + id);
                if (group == config->Cache.Values->end()) continue;
                bool hasName = !name.StringValue().empty();
                if (hasName && !group->second.StringValue().empty())
                    tests.push_back({name.StringValue(), group->second.StringValue()});
                else
                    Velloran::Logger().LogWarning(
                        "[RemoteConfig] [Firebase] Test {0} for id {1} is null or empty",
                        hasName ? "group" : "name", id);
            }
        }
        data->SetAbTestData(std::move(tests));
    }
};

class RemoteConfigModuleInitializer final : public Core::AbstractModuleInstaller {
public:
    const char* Name() const override { return "RemoteConfigModuleInitializer"; }
    Core::ModuleType Module() const override { return Core::ModuleType::RemoteConfig; }
    Routine Initialize() override {
        // Nothing here waits for the fetch: the module counts as initialized once Initialize
        // returns, and later values arrive through the events.
        Locator().Resolve<IRemoteConfig>()->Initialize();
        SetInitialized(true);
        co_return;
    }
    void PostInitialize() override { Locator().Bind<AbTestControl>().AsSingleton<AbTestControl>(false); }

protected:
    void InstallModule() override {
        // One object stands behind all three interfaces, so they share one table and one status.
        auto config = std::make_shared<VelloranRemoteConfig>();
        Locator().Bind<IRemoteConfig>().FromInstance(config);
        Locator().Bind<Core::IValuesGetter>().FromInstance(config);
        Locator().Bind<Core::IRemoteConfigStatus>().FromInstance(config);
        KeyValues defaults = RemoteConfigDefaults::Instance().GetDefaults();
        // Fills the data straight from the defaults, as the config's own table is still empty
        // until Initialize. This has to happen before RemoteEventControl is bound, because its
        // constructor reads FilterData and resolves IRemoteConfig.
        for (auto& data : RemoteDataTypes::RegisterInstances(Locator())) data->FillFrom(defaults);
        Locator().Bind<RemoteEventControl>().AsSingleton<RemoteEventControl>(false);
    }
};

}  // namespace

void ConfigureRemoteConfigModule() {
    Core::ServiceLocator& locator = Velloran::ServiceLocator();
    locator.AddInstaller(std::make_shared<RemoteConfigModuleInitializer>());
    // For another preferred service only the module itself is added here. IRemoteConfigService
    // must then be bound elsewhere, or Initialize logs an error and the defaults stay.
    if (PreferredService() != Core::RemoteConfigServiceType::Firebase) return;
    locator.Bind<IRemoteConfigService>().FromInstance(std::make_shared<FirebaseRemoteConfigService>());
    // Added after the module's installer, which binds the IRemoteConfig that this one looks up in
    // Install; if it finds none, it subscribes to nothing.
    locator.AddInstaller(std::make_shared<FirebaseAbTestInstaller>());
}

}  // namespace VelloranSDK::Module::RemoteConfig
