// Plugs one analytics service with its adapters into the SDK. A module derives from it and overrides the
// hooks for the areas that its service gets events about.
#pragma once
#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/analytics/AnalyticsSettings.h"
#include "sdk/analytics/areas/ApplicationHealthAnalytics.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/analytics/areas/UserAnalytics.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

template <class TService>
class AbstractAnalyticsInstaller : public Core::AbstractServiceInstaller {
public:
    // The pointer to member selects the service's own switch in the settings. It is read once,
    // here, so changing the setting after the installer has been constructed has no effect.
    explicit AbstractAnalyticsInstaller(bool AnalyticsSettings::*isEnabled)
        : IsEnabled(AnalyticsSettings::Instance().*isEnabled) {}
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::AnalyticsService; }

protected:
    const bool IsEnabled;
    // Null until Install has resolved it, and it stays null for a service that is switched off.
    // The hooks run only after it is set, so they may use it freely.
    std::shared_ptr<TService> Service;

    void Install() override {
        // A service that is switched off is not even bound, and none of its hooks run.
        if (!IsEnabled) return;
        // The binding has to come before Resolve, which looks up the same type.
        Locator().template Bind<TService>().template AsSingleton<TService>();
        Service = Locator().template Resolve<TService>();
        if (!Service)
            return Core::Velloran::Logger().LogError(std::string(Name()) + " will not be installed! No " +
                                                     TService::TypeName + "!");
        InstallAnalytics();
    }

    // The hooks do nothing by default, so a module overrides only those for the areas it reports
    // on.
    virtual void InstallAnalyticsMediationAds(IMediationAnalyticsService&) {}
    virtual void InstallGameEventsAnalytics(IGameEventsAnalyticsService&) {}
    virtual void InstallAnalyticsUser(IUserAnalyticsService&) {}
    // Hooks without a parameter are called whether or not their area is bound, so an override has
    // to resolve what it needs and handle its absence.
    virtual void InstallIAPAnalytics() {}
    virtual void InstallAnalyticsCrossPromoAds(ICrossPromoAnalyticsService&) {}
    virtual void InstallApplicationHealthAnalytics(IApplicationHealthAnalyticsService&) {}
    virtual void InstallServiceResponseAnalytics() {}
    virtual void InstallDeepLinkAnalytics() {}
    virtual void InstallRemotesAnalytics() {}
    virtual void InstallAbTestsAnalytics() {}

    // Levels and screens.
    template <class TAdapter>
    void AddGameEvents(IGameEventsAnalyticsService& game) {
        // TAdapter needs a constructor taking the area's service and TService, and a TypeName for
        // the log. It is given references, so it relies on both objects staying alive.
        Locator().template Bind<IGameEventsAnalytics>().AddInstance(
            std::make_shared<TAdapter>(game, *Service));
        Core::Velloran::Logger().LogInfo("[Analytics] {0} created", TAdapter::TypeName);
    }
    // Does nothing for kinds of ads that the game doesn't have.
    void InstallAds(IMediationAnalyticsService& service, std::shared_ptr<IMediationAdsAnalytics> adapter,
                    Advertising::AdType type) {
        if (Advertising::AdvertisingSettings::Instance().IsAdTypeEnabled(type))
            service.AddAnalyticsAds(std::move(adapter), type);
    }

private:
    template <class Area, class Hook>
    void Install(Hook hook) {
        // An area that isn't bound is skipped along with its hook. The hook is virtual, so calling
        // it through the pointer to member still reaches the module's override, and the local
        // pointer keeps the area alive during the call.
        if (auto area = Locator().template Resolve<Area>()) (this->*hook)(*area);
    }
    void InstallAnalytics() {
        using Self = AbstractAnalyticsInstaller;
        Install<IMediationAnalyticsService>(&Self::InstallAnalyticsMediationAds);
        Install<IGameEventsAnalyticsService>(&Self::InstallGameEventsAnalytics);
        Install<IUserAnalyticsService>(&Self::InstallAnalyticsUser);
        InstallIAPAnalytics();
        Install<ICrossPromoAnalyticsService>(&Self::InstallAnalyticsCrossPromoAds);
        Install<IApplicationHealthAnalyticsService>(&Self::InstallApplicationHealthAnalytics);
        InstallServiceResponseAnalytics();
        InstallDeepLinkAnalytics();
        InstallRemotesAnalytics();
        InstallAbTestsAnalytics();
    }
};

}  // namespace VelloranSDK::Module::Analytics
