// The mediation's interstitial and rewarded ads.
#pragma once
#include "sdk/ads/applovin/AppLovinSource.h"

namespace VelloranSDK::Module::AppLovin {

class IAppLovinHelper;
class IDestroyableAdWrapper;

// They differ in when an ad counts as watched.
class AppLovinFullScreenSource : public AppLovinSource {
    Core::Needed<IAppLovinHelper> _helper;

public:
    AppLovinFullScreenSource(Advertising::AdType, AppLovinAdvertisingMediatorImplementor&);
    bool IsAdAvailable() override;
    void AdNeeded(const std::string& placement) override;
    void Show(const std::string& placement) override;
    // False when no ad is loaded or it can't be destroyed. Other classes use the IAppLovinHelper.
    bool DestroyLoadedAd();

protected:
    void InitializeModule() override;
    void RequestLoad() override;

private:
    void OnLoaded(const platform::MaxAdInfo&);
    void OnLoadFailed(std::string adUnitId, const platform::MaxError&);
    void OnDisplayFailed(const platform::MaxError&, const platform::MaxAdInfo&);
    void OnHidden(const platform::MaxAdInfo&);
    void TellFailure(const platform::MaxError&, const platform::MaxAdInfo&);
    void ScheduleReload();
    void GiveUp();
    bool StopWaiting();  // false when the ad was already given up
    void Log(const char* callback, const platform::MaxAdInfo&, const std::string& before = "") const;
    void Tell(Advertising::AdEvent IDestroyableAdWrapper::*, Params&) const;

    std::optional<platform::MaxAdInfo> _loaded;
    bool _isAvailable = false;
    int _retryAttempt = 0;
    static constexpr double kLongestWait = 10;  // real seconds until a shown ad has opened or failed
    bool _isGivenUp = false;
    eng::RoutineHandle _reload, _waiting;
};

class AppLovinRewardedSource final : public AppLovinFullScreenSource {
public:
    explicit AppLovinRewardedSource(AppLovinAdvertisingMediatorImplementor& m)
        : AppLovinFullScreenSource(AdType::RewardedVideo, m) {}
    const char* ClassName() const override { return "AppLovinRewardedSource"; }
};
class AppLovinInterstitialSource final : public AppLovinFullScreenSource {
public:
    explicit AppLovinInterstitialSource(AppLovinAdvertisingMediatorImplementor& m)
        : AppLovinFullScreenSource(AdType::Interstitial, m) {}
    const char* ClassName() const override { return "AppLovinInterstitialSource"; }
};

}  // namespace VelloranSDK::Module::AppLovin
