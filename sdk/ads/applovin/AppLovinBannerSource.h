// The mediation's banner.
#pragma once
#include "sdk/ads/applovin/AppLovinSource.h"

namespace VelloranSDK::Module::AppLovin {

class AppLovinBannerSource final : public AppLovinSource {
public:
    explicit AppLovinBannerSource(AppLovinAdvertisingMediatorImplementor&);
    const char* ClassName() const override { return "AppLovinBannerSource"; }
    // The priority of a banner that is not loaded: OnLoaded raises it to MediationRegular, and
    // DestroyBanner returns to this one.
    void SetDefaultAdvertisingPriority() override {
        SetPriority(Advertising::AdvertisingPriority::MediationMalfunction);
    }
    // True even before loading, because Show accepts that case and leaves the display to OnLoaded.
    bool IsAdAvailable() override { return true; }
    void AdNeeded(const std::string&) override {}
    void Show(const std::string& placement) override;
    void Hide() override;
    void DestroyBanner();

protected:
    void InitializeModule() override;
    void RequestLoad() override;

private:
    void OnLoaded(const platform::MaxAdInfo&);
    void OnRevenuePaid(const platform::MaxAdInfo&);
    void ShowLoaded();
    void SendRevenue(const platform::MaxAdInfo&);
    // _isWanted is set by Show and _isShown by ShowLoaded, so they differ while a requested banner
    // is still loading.
    bool _isLoaded = false, _isCreated = false, _isShown = false, _isWanted = false;
    std::optional<platform::MaxAdInfo> _cachedRevenue;
};

}  // namespace VelloranSDK::Module::AppLovin
