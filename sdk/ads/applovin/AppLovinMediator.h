// The ad mediation service behind the SDK's advertising.
#pragma once
#include "sdk/ads/AdvertisingMediator.h"
#include "sdk/ads/applovin/AdNativeWrapper.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {
class IConsentManager;
}
namespace VelloranSDK::Module::Analytics {
class IAbTestsAnalyticsService;
}

namespace VelloranSDK::Module::AppLovin {

class AppLovinFullScreenSource;
class FacebookAdsAdapterWrapper;

// Asks another market for a bid before a source's first load.
class IAppLovinCustomAdapter {
public:
    virtual ~IAppLovinCustomAdapter() = default;
    virtual void Initialize() = 0;
    // Asks once for each type; later calls return at once.
    virtual eng::Routine RequestAd(AdType, std::string adUnitId) = 0;
};

// Tells analytics which variant of the mediation's tests the player is in.
class AppLovinAbTestHandler {
    Core::Needed<Analytics::IAbTestsAnalyticsService> _analytics;

public:
    void SetAbTestInfoIfNeeded(const std::string& adUnitId, const std::string& testName);

private:
    std::map<std::string, std::string> _tests;
};

class AppLovinAdvertisingMediatorImplementor final : public Advertising::IAdvertisingMediator {
    BINDABLE(AppLovinAdvertisingMediatorImplementor, Advertising::IAdvertisingMediator)
    Core::Needed<Core::IConsentManager> _consent;
    Core::Needed<FacebookAdsAdapterWrapper> _facebook;

public:
    std::vector<std::shared_ptr<IAppLovinCustomAdapter>> CustomAdapters;
    AppLovinAbTestHandler AbTestHandler;
    std::shared_ptr<AdNativeWrapper> Native;                   // set once the service has answered
    AppLovinFullScreenSource* FullScreenSource(AdType) const;  // null for a kind that the game doesn't have

    const char* ClassName() const override { return TypeName; }
    std::string MediationName() const override { return "AppLovin"; }
    std::string MediationVersion() const override;
    void Initialize(bool isTrackingEnabled) override;
    void ValidateIntegration() override;

private:
    void OnStarted(const platform::MaxConfiguration&);
    void PassConsent();
    void PassUserId();
    bool _isInitialized = false, _areSourcesStarted = false;
};

void ConfigureAppLovinModule();
void ConfigureFacebookAdsAdapter();

}  // namespace VelloranSDK::Module::AppLovin
