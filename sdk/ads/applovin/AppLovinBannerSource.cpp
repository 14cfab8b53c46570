/*
 * Creates, shows, hides and destroys one MAX banner and turns the SDK's callbacks into events of
 * this source. InitializeModule adds the handlers that the rest depends on. Show may come before
 * the banner has loaded: the wish is then kept and OnLoaded carries it out. Revenue that is
 * reported before the banner is shown is cached and sent right after the show event.
 */
#include "sdk/ads/applovin/AppLovinBannerSource.h"

#include "platform/Service.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Formats = platform::IAppLovinMax::Formats;
using Max = platform::Service<platform::IAppLovinMax>;
using platform::MaxAdInfo;
using platform::MaxError;

AppLovinBannerSource::AppLovinBannerSource(AppLovinAdvertisingMediatorImplementor& mediator)
    : AppLovinSource(AdType::Banner,
                     std::make_unique<Advertising::BannerSourceEventDispatcher>("AppLovin", AdType::Banner),
                     mediator) {}

// The unchecked cast is valid because the constructor passes a BannerSourceEventDispatcher to the
// base; with another dispatcher there it would be undefined behaviour.
static void SetReady(Advertising::AdvertisingSourceEventsDispatcher& events, bool ready) {
    static_cast<Advertising::BannerSourceEventDispatcher&>(events).IsBannerReadyToShow = ready;
}

void AppLovinBannerSource::InitializeModule() {
    AppLovinSource::InitializeModule();
    auto& outside = Outside();
    outside.Loaded.Add(this, &AppLovinBannerSource::OnLoaded);
    outside.RevenuePaid.Add(this, &AppLovinBannerSource::OnRevenuePaid);
    outside.LoadFailed.Add(this, [this](std::string unit, const MaxError& error) {
        Params params = Create(Result::Error);
        params.SetError(error.Code, error.Text);
        // A failed load comes without ad info, so the ad unit is filled in by hand.
        params.AdUnitId = unit;
        Events().Invoke_OnAdRespond(params);
    });
    outside.Clicked.Add(this, [this](const MaxAdInfo& info) {
        Params params = Create(Result::Unknown, &info);
        Events().Invoke_OnAdClick(params);
    });
}
// Creating the banner is the load request here; the outcome arrives later through Loaded or
// LoadFailed.
void AppLovinBannerSource::RequestLoad() {
    auto& settings = AppLovinSdkSettings::Instance();
    Max::Get().CreateBanner(_adUnitId, int(settings.AppLovinBannerPosition), settings.BannerBackgroundColor);
    Velloran::Logger().LogInfo("[AppLovinBannerSource] Banner created");
    _isCreated = true;
}
void AppLovinBannerSource::OnLoaded(const MaxAdInfo& info) {
    _mediator.AbTestHandler.SetAbTestInfoIfNeeded(info.AdUnitId, info.WaterfallTestName);
    _isLoaded = true;
    SetReady(Events(), true);
    SetPriority(Advertising::AdvertisingPriority::MediationRegular);
    Params params = Create(Result::Success, &info);
    Events().Invoke_OnAdRespond(params);
    // Carries out a Show that came too early. Without the _isShown test, each reload would raise
    // another show event.
    if (_isWanted && !_isShown) ShowLoaded();  // banners also reload while they are shown
}
void AppLovinBannerSource::Show(const std::string& placement) {
    AppLovinSource::Show(placement);
    SetReady(Events(), _isLoaded);
    // Set before LoadAd, so that OnLoaded finds the wish however soon it is called.
    _isWanted = true;
    if (!_isLoaded) LoadAd();
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdTryShow(params);
    // If nothing is loaded yet, only the attempt has been reported, and the show event follows
    // from OnLoaded.
    if (_isLoaded) ShowLoaded();
}
void AppLovinBannerSource::ShowLoaded() {
    Velloran::Logger().LogInfo("[AppLovinBannerSource] Actually show ad");
    Max::Get().Show(Formats::Banner, _adUnitId, Events().CachedPlacement);
    Params params = Create(Result::Success);
    Events().Invoke_OnAdShow(params);
    _isShown = true;
    // The cache is emptied before sending, so the same payment goes out once, and only after its
    // show event.
    if (auto revenue = std::exchange(_cachedRevenue, std::nullopt)) SendRevenue(*revenue);
}
void AppLovinBannerSource::OnRevenuePaid(const MaxAdInfo& info) {
    if (_isShown) return SendRevenue(info);
    _cachedRevenue = info;
    Velloran::Logger().LogInfo("[AppLovinBannerSource] OnAdRevenuePaidEvent. Cached to be sent later.");
}
void AppLovinBannerSource::SendRevenue(const MaxAdInfo& info) {
    Params params = Create(Result::Unknown, &info);
    params.SetImpressionParameters(info);
    Events().Invoke_OnImpressionDataReceive(params);
}
void AppLovinBannerSource::Hide() {
    // Withdraws the wish, so that a load finishing later does not bring the banner back.
    _isWanted = false;
    Max::Get().HideBanner(_adUnitId);
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdHide(params);
    _isShown = false;
}
void AppLovinBannerSource::DestroyBanner() {
    // Without a created banner there is nothing to release, and no new load is started either.
    if (!_isCreated) return;
    SetDefaultAdvertisingPriority();
    // This revenue belongs to the banner being destroyed and must not be reported with the next
    // one.
    _cachedRevenue.reset();
    _isLoaded = _isCreated = false;
    Max::Get().DestroyBanner(_adUnitId);
    Events().CachedPlacement.clear();
    // Called after the flags are cleared, because RequestLoad sets _isCreated again for the new
    // banner.
    LoadAd();
}

}  // namespace VelloranSDK::Module::AppLovin
