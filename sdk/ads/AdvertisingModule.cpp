/*
 * Connects advertising to the SDK's start-up. ConfigureAdvertisingModule hands an installer to the
 * service locator. InstallModule binds the manager, the event hub and the providers, and
 * Initialize then starts the manager and reports the module as ready. The bindings must exist
 * first, since the manager finds its parts through the locator.
 */
#include "sdk/ads/AdvertisingModule.h"

#include "sdk/ads/AdvertisingAnalyticsSupport.h"
#include "sdk/ads/VelloranAdvertising.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Advertising {
namespace {

class AdvertisingModuleInstaller final : public Core::AbstractModuleInstaller {
public:
    const char* Name() const override { return "AdvertisingModuleInstaller"; }
    Core::ModuleType Module() const override { return Core::ModuleType::Advertising; }
    Routine Initialize() override {
        auto manager = Locator().Resolve<IAdvertisingManager>();
        // Ends without SetInitialized, so the module is not marked as ready when no manager is
        // bound.
        if (!manager) co_return;
        // Waits for the whole start of the services, so the module is marked as ready only after
        // it.
        co_await manager->StartServices();
        VelloranAdvertising::Listen(*Locator().Resolve<IAdvertisingManagerEvents>());
        SetInitialized(true);
    }

protected:
    bool IsModuleNeedToBeInstalled() const override { return CoreSettings().IsAdvertisingEnabled; }
    void InstallModule() override {
        Core::ServiceLocator& locator = Locator();
        locator.Bind<IAdvertisingManager>().AsSingleton<AdvertisingManager>();
        // One hub is bound under two interfaces, so the events that sources feed in come out to
        // the listeners of the other one.
        auto hub = std::make_shared<AdvertisingManagerEvents>();
        locator.Bind<IAdvertisingManagerEvents>().FromInstance(hub);
        locator.Bind<IAdvertisingEventsCollector>().FromInstance(hub);
        locator.Bind<AdvertisingAnalyticsSupport>().AsSingleton<AdvertisingAnalyticsSupport>();
        // All three are bound to one interface and resolved together. StartServices accepts one
        // provider per kind of ad.
        locator.Bind<IAdvertisingProvider>()
            .AddInstance(std::make_shared<RewardedProvider>())
            .AddInstance(std::make_shared<InterstitialProvider>())
            .AddInstance(std::make_shared<BannerProvider>());
    }
};

}  // namespace

void ConfigureAdvertisingModule() {
    Core::Velloran::ServiceLocator().AddInstaller(std::make_shared<AdvertisingModuleInstaller>());
}

}  // namespace VelloranSDK::Module::Advertising
