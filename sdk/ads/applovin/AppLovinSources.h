// The mediation's three ad sources.
#pragma once
#include "platform/ads/IAppLovinMax.h"
#include "sdk/ads/AdvertisingSource.h"
#include "sdk/ads/applovin/AdNativeWrapper.h"

namespace VelloranSDK::Module::AppLovin {

class AppLovinAdvertisingMediatorImplementor;
class IAppLovinHelper;
class IDestroyableAdWrapper;

struct AppLovinMediationAdActionParams : Advertising::IMediationAdActionParams {
    void SetBaseParameters(const platform::MaxAdInfo&);
    void SetImpressionParameters(const platform::MaxAdInfo&);
};

// The banner and full-screen sources both build on this class. RequestLoad is the one pure virtual
// it adds, so each kind supplies its own request, while the mediator, format and ad unit id are
// kept here for both.
class AppLovinSource : public Advertising::AdvertisingSourceBase {
public:
    AppLovinSource(Advertising::AdType, std::unique_ptr<Advertising::AdvertisingSourceEventsDispatcher>,
                   AppLovinAdvertisingMediatorImplementor&);

protected:
    using Result = Advertising::AdActionResultType;
    using Params = AppLovinMediationAdActionParams;
    platform::IAppLovinMax::AdEvents& Outside() const;
    void InitializeModule() override;
    void StartLoadingAd() override;
    virtual void RequestLoad() = 0;
    // The ad info may be left out, because some results come without an ad, as when a load fails.
    // The pointer is null then and must be checked before it is read.
    Params Create(Result, const platform::MaxAdInfo* = nullptr);

    // Held by reference, so the mediator must outlive the source.
    AppLovinAdvertisingMediatorImplementor& _mediator;
    platform::IAppLovinMax::Formats _format;
    std::string _adUnitId;

private:
    eng::Routine Load();
    bool _hasAskedAdapters = false;
};

// Interstitial and rewarded ads: they differ in when an ad counts as watched.
class AppLovinFullScreenSource : public AppLovinSource {
    Core::Needed<IAppLovinHelper> _helper;

public:
    // Takes no events dispatcher, unlike the base constructor, so the definition has to supply
    // one.
    AppLovinFullScreenSource(Advertising::AdType, AppLovinAdvertisingMediatorImplementor&);
    bool IsAdAvailable() override;
    void AdNeeded(const std::string& placement) override;
    void Show(const std::string& placement) override;
    // False when there is none or it can't be done. Others do it through the IAppLovinHelper.
    bool DestroyLoadedAd();

protected:
    void InitializeModule() override;
    void RequestLoad() override;

private:
    void OnLoaded(const platform::MaxAdInfo&);
    void OnLoadFailed(std::string adUnitId, const platform::MaxError&);
    void OnDisplayFailed(const platform::MaxError&, const platform::MaxAdInfo&);
    void OnHidden(const platform::MaxAdInfo&);
    void ScheduleReload();
    void GiveUp();
    bool StopWaiting();  // false when it was given up already
    void Log(const char* callback, const platform::MaxAdInfo&, const std::string& before = "") const;
    // The pointer to member picks which event of the wrapper is raised, so one function serves
    // them all.
    void Tell(Advertising::AdEvent IDestroyableAdWrapper::*, Params&) const;

    // An empty optional means that no ad info is held, so test it before reading.
    std::optional<platform::MaxAdInfo> _loaded;
    bool _isAvailable = false;
    int _retryAttempt = 0;
    static constexpr double kLongestWait = 10;  // real seconds until a shown ad has opened or failed
    bool _isGivenUp = false;
    // Reloading and waiting have separate handles, so either one can be stopped without touching
    // the other.
    eng::RoutineHandle _reload, _waiting;
};

// Adds only its ad type and class name, as the interstitial class does. Loading, showing and
// retrying are inherited, so a change to them in the base affects both kinds.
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

class AppLovinBannerSource final : public AppLovinSource {
public:
    explicit AppLovinBannerSource(AppLovinAdvertisingMediatorImplementor&);
    const char* ClassName() const override { return "AppLovinBannerSource"; }
    void SetDefaultAdvertisingPriority() override {
        SetPriority(Advertising::AdvertisingPriority::MediationMalfunction);
    }
    // True even before a banner has loaded, so it says nothing about _isLoaded or about what is on
    // screen.
    bool IsAdAvailable() override { return true; }
    // A request for an ad has no effect on banners.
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
    bool _isLoaded = false, _isCreated = false, _isShown = false, _isWanted = false;
    // Holds one revenue report at most: storing another replaces the one before it.
    std::optional<platform::MaxAdInfo> _cachedRevenue;
};

}  // namespace VelloranSDK::Module::AppLovin
