/*
 * Sets up the analytics module and starts its services. ConfigureAnalyticsModule registers two
 * installers: one binds the event filter, the other the manager and the areas. When the module
 * initializes, it gathers the bound analytics services into a settings object, binds that, and
 * lets the manager start them. The manager reads the settings back from there, so they must be
 * bound before StartServices runs.
 */
#include "sdk/analytics/AnalyticsManager.h"

#include "sdk/analytics/AnalyticsFilter.h"
#include "sdk/analytics/AnalyticsSettings.h"
#include "sdk/analytics/areas/AbTestsAnalytics.h"
#include "sdk/analytics/areas/ApplicationHealthAnalytics.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/DeepLinkAnalytics.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/analytics/areas/RemoteConfigAnalytics.h"
#include "sdk/analytics/areas/ServiceResponseAnalytics.h"
#include "sdk/analytics/areas/UserAnalytics.h"
#include "sdk/analytics/areas/UserInfo.h"
#include "sdk/core/abstraction/IAttService.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

Routine AnalyticsManager::StartServices() {
    auto settings = _settings.Get();
    // Copies the pointers into the list type that Initialize takes, so the services are shared
    // with the settings and not duplicated.
    Services services(settings->Services.begin(), settings->Services.end());
    // The observer is optional: without it the services start all the same. It subscribes before
    // Initialize so that it can't miss a service that finishes at once.
    if (auto observer = _observer.Get())
        for (auto& service : settings->Services)
            observer->SubscribeToInitializer(*service, Core::ModuleType::Analytics, service->ServiceName());
    co_await Initialize(services, settings->IsTrackingEnabled);
}

// The status is ignored, so the user info is sent whatever the outcome of the start.
void AnalyticsManager::BeforeInitializationCallback(Core::InitializationStatus) {
    if (_user) _user->SendUserInfo();
}

namespace {

// Separate from the module's installer, and does not look at IsAnalyticsEnabled itself.
class AnalyticsFilterInstaller final : public Core::AbstractServiceInstaller {
public:
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::Instant; }
    const char* Name() const override { return "AnalyticsFilterInstaller"; }

protected:
    void Install() override { Locator().Bind<IAnalyticsFilter>().AsSingleton<AnalyticsFilter>(); }
};

class AnalyticsModuleInstaller final : public Core::AbstractModuleInstaller {
public:
    const char* Name() const override { return "AnalyticsModuleInstaller"; }
    Core::ModuleType Module() const override { return Core::ModuleType::Analytics; }

    Routine Initialize() override {
        auto manager = Locator().Resolve<IAnalyticsManager>();
        // With no manager bound there is nothing to start, and the routine ends without calling
        // SetInitialized.
        if (!manager) co_return;
        auto tracking = Locator().Resolve<Core::IAttService>();
        auto settings = std::make_shared<IAnalyticsManagerSettings>();
        // Without a tracking service, tracking counts as not allowed.
        settings->IsTrackingEnabled = tracking && tracking->IsTrackingEnabled();
        settings->UseLegacyEventSystem = AnalyticsSettings::Instance().UseLegacyEventSystem;
        settings->ParentSceneObject = &World::Create("AnalyticsManager", &Velloran::Host());
        // Takes the services bound at this moment. One that is bound later is not in the list and
        // is not started by this manager call.
        settings->Services = Locator().ResolveAll<IAnalytics>();
        Velloran::Logger().LogInfo([&] {
            std::string line = "[Initialization] Analytics services: ";
            for (auto& service : settings->Services) line += std::string(" ") + service->ServiceName();
            return line;
        });
        // Has to precede StartServices, whose first step is to fetch these settings.
        Locator().Bind<IAnalyticsManagerSettings>().FromInstance(settings);
        co_await manager->StartServices();
        // Leaves a frame between the end of the services' start and the module being marked as
        // initialized.
        co_await NextFrame{};
        SetInitialized(true);
    }
    void PostInitialize() override {
        // The handler is missing when the module's bindings were not made, hence the check.
        if (auto health = Locator().Resolve<ApplicationHealthAnalyticsEventHandler>())
            health->CheckPreviousSession();
    }

protected:
    bool IsModuleNeedToBeInstalled() const override { return CoreSettings().IsAnalyticsEnabled; }
    // Binds the area services by the interfaces that AbstractAnalyticsInstaller resolves. An area
    // removed here makes the installers skip its hook silently.
    void InstallModule() override {
        Core::ServiceLocator& locator = Locator();
        locator.Bind<UserInfo>().AsSingleton<UserInfo>();
        locator.Bind<IUserAnalyticsService>().AsSingleton<UserAnalyticsService>();
        locator.Bind<IGameEventsAnalyticsService>().AsSingleton<GameEventsAnalyticsService>();
        locator.Bind<IApplicationHealthAnalyticsService>().AsSingleton<ApplicationHealthAnalyticsService>();
        locator.Bind<IServiceResponseAnalyticsService>().AsSingleton<ServiceResponseAnalyticsService>();
        locator.Bind<InAppPurchasesAnalyticsService>().AsSingleton<InAppPurchasesAnalyticsService>();
        locator.Bind<IAnalyticsManager>().AsSingleton<AnalyticsManager>();
        locator.Bind<IMediationAnalyticsService>().AsSingleton<MediationAnalyticsService>();
        locator.Bind<ICrossPromoAnalyticsService>().AsSingleton<CrossPromoAnalyticsService>();
        locator.Bind<IDeepLinkAnalyticsService>().AsSingleton<DeepLinkAnalyticsService>();
        locator.Bind<IAbTestsAnalyticsService>().AsSingleton<AbTestsAnalyticsService>();
        locator.Bind<ApplicationHealthAnalyticsEventHandler>()
            .AsSingleton<ApplicationHealthAnalyticsEventHandler>(false);
        locator.Bind<IRemoteConfigAnalyticsService>().AsSingleton<RemoteConfigAnalyticsService>();
    }
};

}  // namespace

// Only registers the installers; the bindings are made when their install methods run.
void ConfigureAnalyticsModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<AnalyticsModuleInstaller>());
    Velloran::ServiceLocator().AddInstaller(std::make_shared<AnalyticsFilterInstaller>());
}

}  // namespace VelloranSDK::Module::Analytics
