/*
 * Turns the mediation's callbacks into the SDK's ad events for full-screen ads and banners, and
 * keeps a next ad loading. A load runs through StartLoadingAd and Load to each source's
 * RequestLoad, and the answer returns through the events subscribed to in InitializeModule. A
 * full-screen source loads again after a display failure, a hidden ad or a destroyed one, and with
 * a growing delay after a failed load. Its timer and _isGivenUp flag decide whether a shown ad's
 * callbacks still count. A banner instead remembers whether it is wanted, loaded and shown, so
 * Show and the load may finish in either order.
 */
#include "sdk/ads/applovin/AppLovinSources.h"

#include <algorithm>

#include "platform/Service.h"
#include "sdk/ads/applovin/AppLovinHelper.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Formats = platform::IAppLovinMax::Formats;
using Max = platform::Service<platform::IAppLovinMax>;
using platform::MaxAdInfo;
using platform::MaxError;

// The runner must be bound in the locator before a source loads or shows an ad, as the result is
// dereferenced at once.
static Core::ICoroutineRunner& Runner() {
    return *Velloran::ServiceLocator().Resolve<Core::ICoroutineRunner>();
}

// ---- Records
void AppLovinMediationAdActionParams::SetBaseParameters(const MaxAdInfo& info) {
    CountryCode = Max::Get().Configuration().CountryCode;
    // Only spaces count as blank: "  " keeps the earlier Placement, while a tab would replace it.
    if (info.Placement.find_first_not_of(' ') != info.Placement.npos) Placement = info.Placement;
    AdUnitId = info.AdUnitId;
    AdNetworkName = info.NetworkName;
    AdFormatName = info.AdFormat;
    Revenue = info.Revenue;
    CreativeId = info.CreativeId;
}
void AppLovinMediationAdActionParams::SetImpressionParameters(const MaxAdInfo& info) {
    // Revenue is never negative in this record: -1 becomes 0, and 0.02 stays as it is.
    ImpressionParameters = {{"adUnitId", info.AdUnitId},
                            {"adFormat", info.AdFormat},
                            {"networkName", info.NetworkName},
                            {"placement", info.Placement},
                            {"revenue", std::max(info.Revenue, 0.0)},
                            {"countryCode", Max::Get().Configuration().CountryCode},
                            {"networkPlacement", info.NetworkPlacement}};
}

// ---- What all three share
AppLovinSource::AppLovinSource(Advertising::AdType type,
                               std::unique_ptr<Advertising::AdvertisingSourceEventsDispatcher> events,
                               AppLovinAdvertisingMediatorImplementor& mediator)
    : AdvertisingSourceBase(std::move(events)),
      _mediator(mediator),
      _format(type == AdType::RewardedVideo  ? Formats::Rewarded
              : type == AdType::Interstitial ? Formats::Interstitial
                                             : Formats::Banner) {}

platform::IAppLovinMax::AdEvents& AppLovinSource::Outside() const {
    return Max::Get().Of(_format);
}
void AppLovinSource::InitializeModule() {
    auto* module = AppLovinSdkSettings::Instance().GetAdModuleSettingsForAdType(AdType());
    if (module) _adUnitId = module->AndroidModuleId;
    else
        Velloran::Logger().LogError(
            Format("there is no ad unit for {0}: it stays unavailable", NameOf(AdType())));
}
// Without info the mediation's fields aren't filled. Callers that know only the ad unit then set
// AdUnitId themselves.
AppLovinSource::Params AppLovinSource::Create(Result result, const MaxAdInfo* info) {
    Params params;
    Events().Fill(params, result);
    if (info) params.SetBaseParameters(*info);
    return params;
}

void AppLovinSource::StartLoadingAd() {
    AdvertisingSourceBase::StartLoadingAd();
    if (AppLovinSdkSettings::Instance().GetAdModuleSettingsForAdType(AdType())) Runner().Run(Load());
}
Routine AppLovinSource::Load() {
    // Only the first load asks the adapters. They all start before the first wait, so the delay is
    // that of the slowest one, not the sum.
    if (!std::exchange(_hasAskedAdapters, true)) {  // all at once, then their answers
        std::vector<RoutineHandle> running;
        for (auto& adapter : _mediator.CustomAdapters)
            running.push_back(Runner().Run(adapter->RequestAd(AdType(), _adUnitId)));
        for (RoutineHandle& handle : running)
            while (handle) co_await NextFrame{};
    }
    Params params = Create(Result::Unknown);
    params.AdUnitId = _adUnitId;
    // Announced before RequestLoad, so the request event precedes any answer to it.
    Events().Invoke_OnAdRequested(params);
    RequestLoad();
}

// ---- Full-screen ads
AppLovinFullScreenSource::AppLovinFullScreenSource(Advertising::AdType type,
                                                   AppLovinAdvertisingMediatorImplementor& mediator)
    : AppLovinSource(type, std::make_unique<Advertising::AdvertisingSourceEventsDispatcher>("AppLovin", type),
                     mediator) {}

// The text is built inside the lambda, so nothing is formatted unless the logger calls it. The
// before text must bring its own separator, as in "errorInfo: ...; ".
void AppLovinFullScreenSource::Log(const char* callback, const MaxAdInfo& info,
                                   const std::string& before) const {
    Velloran::Logger().LogInfo([&] {
        return Format("[{0}] {1}. adUnitId: {2}; {3}adInfo: {4}", ClassName(), callback, info.AdUnitId,
                      before, info.Text());
    });
}
// The member pointer names the event and Of picks the wrapper for this ad type, so one method
// serves all three helper events. Without a helper nothing is raised.
void AppLovinFullScreenSource::Tell(Advertising::AdEvent IDestroyableAdWrapper::*event,
                                    Params& params) const {
    if (auto helper = _helper.Get()) (helper->Of(AdType()).*event).RaiseToAll(params);
}

void AppLovinFullScreenSource::InitializeModule() {
    // The base sets _adUnitId, which the loads and shows that follow need.
    AppLovinSource::InitializeModule();
    auto& outside = Outside();
    outside.Loaded.Add(this, &AppLovinFullScreenSource::OnLoaded);
    outside.LoadFailed.Add(this, &AppLovinFullScreenSource::OnLoadFailed);
    outside.DisplayFailed.Add(this, &AppLovinFullScreenSource::OnDisplayFailed);
    outside.Hidden.Add(this, &AppLovinFullScreenSource::OnHidden);
    outside.Displayed.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdDisplayedEvent", info);
        // Stops the timer in any case. An ad that opens after it was given up isn't reported,
        // because its failure already was.
        if (!StopWaiting()) return;
        Params params = Create(Result::Success, &info);
        Events().Invoke_OnAdShow(params);
    });
    outside.Clicked.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdClickedEvent", info);
        Params params = Create(Result::Unknown, &info);
        Events().Invoke_OnAdClick(params);
    });
    outside.RevenuePaid.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdRevenuePaidEvent", info);
        Params params = Create(Result::Unknown, &info);
        params.SetImpressionParameters(info);
        Events().Invoke_OnImpressionDataReceive(params);
    });
    // Only rewarded ads count as watched through a reward; an interstitial counts when it is
    // hidden, in OnHidden.
    if (_format == Formats::Rewarded)
        outside.ReceivedReward.Add(this, [this](const MaxAdInfo& info) {
            Log("OnAdReceivedRewardEvent", info);
            if (_isGivenUp) return;
            Params params = Create(Result::Unknown, &info);
            Events().Invoke_OnAdFullyWatch(params);
        });
    // The auto-close events live in the native wrapper, so it must be created before this runs or
    // they stay unsubscribed.
    if (!_mediator.Native) return;
    auto& closed = _format == Formats::Rewarded ? _mediator.Native->RewardedAdAutoClosed
                                                : _mediator.Native->InterstitialAdAutoClosed;
    closed.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdAutoClosedEvent", info);
        Params params = Create(Result::Unknown, &info);
        Events().Invoke_OnAdAutoClosed(params);
    });
}

void AppLovinFullScreenSource::RequestLoad() {
    // Cleared before the request, so the previous ad no longer counts as available while the new
    // one loads.
    _isAvailable = false;
    Max::Get().Load(_format, _adUnitId);
}
bool AppLovinFullScreenSource::IsAdAvailable() {
    // Both must agree: the flag follows this source's own load events, while IsReady asks the
    // service about the ad unit at this moment.
    return _isAvailable && Max::Get().IsReady(_format, _adUnitId);
}
void AppLovinFullScreenSource::AdNeeded(const std::string& placement) {
    Params params = Create(Result::Unknown);
    params.Placement = placement;
    Events().Invoke_OnAdNeeded(params, IsAdAvailable());
}
void AppLovinFullScreenSource::Show(const std::string& placement) {
    AppLovinSource::Show(placement);
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdTryShow(params);
    // The timer needs the network of the ad about to open, so it is prepared before Show. With no
    // stored ad there is no network name and the step is skipped.
    if (_loaded && _mediator.Native)
        _mediator.Native->PrepareAdCloseTimer(AdType(), _adUnitId, _loaded->NetworkName);
    // Cleared for each attempt; otherwise the callbacks of this ad would be ignored because an
    // earlier one was given up.
    _isGivenUp = false;
    Ref<AppLovinFullScreenSource> self = this;
    // Started before the service is asked to show, so an answer that comes during that call finds
    // a timer to stop. The callback tests self because the source may be gone by then.
    _waiting = Runner().Run(kLongestWait, [self] {
        if (self) self->GiveUp();
    });
    Max::Get().Show(_format, _adUnitId, placement);
}

// Whoever waits for an ad that neither opens nor fails hears that it failed. What it answers later is
// ignored.
void AppLovinFullScreenSource::GiveUp() {
    // With no stored ad the record is empty, but the ad unit is set either way so the failure can
    // be assigned.
    MaxAdInfo info = _loaded.value_or(MaxAdInfo{});
    info.AdUnitId = _adUnitId;
    OnDisplayFailed({-1, "the ad does not open"}, info);
    // Set last. OnDisplayFailed goes through StopWaiting, which would return false with the flag
    // already set, and the failure would be neither reported nor followed by a new load.
    _isGivenUp = true;
}
bool AppLovinFullScreenSource::StopWaiting() {
    // The handle is emptied as the timer stops, so a finished wait isn't kept for the next
    // callback.
    Runner().Stop(std::exchange(_waiting, {}));
    return !_isGivenUp;
}

void AppLovinFullScreenSource::OnLoaded(const MaxAdInfo& info) {
    Log("OnAdLoadedEvent", info);
    _mediator.AbTestHandler.SetAbTestInfoIfNeeded(info.AdUnitId, info.WaterfallTestName);
    // The state is updated before the events go out, so a listener that calls IsAdAvailable or
    // Show sees the new ad.
    _isAvailable = true;
    _loaded = info;
    // A success ends the series of retries, so the next failure waits 2 seconds again.
    _retryAttempt = 0;
    Params params = Create(Result::Success, &info);
    Events().Invoke_OnAdRespond(params);
    Tell(&IDestroyableAdWrapper::OnAdLoaded, params);
}
void AppLovinFullScreenSource::OnLoadFailed(std::string adUnitId, const MaxError& error) {
    Velloran::Logger().LogInfo([&] {
        return Format("[{0}] OnAdLoadFailedEvent. adUnitId: {1}; errorInfo: {2}", ClassName(), adUnitId,
                      error.Text);
    });
    _isAvailable = false;
    Params params = Create(Result::Error);
    params.SetError(error.Code, error.Text);
    params.AdUnitId = adUnitId;
    Events().Invoke_OnAdRespond(params);
    // Counted before ScheduleReload reads it, so the first failure uses 1 and not 0.
    ++_retryAttempt;
    ScheduleReload();
}
// After 2, 4, 8 ... at most 64 seconds.
void AppLovinFullScreenSource::ScheduleReload() {
    // Drops a reload that is still pending, so at most one timer is waiting.
    Runner().Stop(_reload);
    // The first failure gives 1 << 1 = 2 seconds and the fifth 1 << 5 = 32. From the sixth on the
    // factor stays at 6, which also keeps the shift small however long the failures last.
    int factor = std::min(6, _retryAttempt), delay = 1 << factor;
    Velloran::Logger().LogInfo([&] {
        return Format(
            "[{0}] {1} timeout added on {2} retry with {3}, ad units count = 1, timeout factor = {2} delay "
            "= {4}",
            ClassName(), _format == Formats::Rewarded ? "Rewarded" : "Interstitial", _retryAttempt, _adUnitId,
            delay);
    });
    Ref<AppLovinFullScreenSource> self = this;
    _reload = Runner().Run(delay, [self] {
        if (self) self->LoadAd();
    });
}
// Reached from the service and from GiveUp. The failure is reported as OnAdShow with an error
// result, and the next ad is asked for at once, without the delay used after a failed load.
void AppLovinFullScreenSource::OnDisplayFailed(const MaxError& error, const MaxAdInfo& info) {
    Log("OnAdDisplayFailedEvent", info, Format("errorInfo: {0}; ", error.Text));
    if (!StopWaiting()) return;
    Params params = Create(Result::Error, &info);
    params.SetError(error.Code, error.Text);
    Events().Invoke_OnAdShow(params);
    LoadAd();
}
void AppLovinFullScreenSource::OnHidden(const MaxAdInfo& info) {
    Log("OnAdHiddenEvent", info);
    // GiveUp has already reported the failure and asked for the next ad, so a late close must not
    // do so again.
    if (_isGivenUp) return;
    Params params = Create(Result::Unknown, &info);
    // Closing an interstitial counts as watching it, and listeners hear this before the hide
    // event.
    if (_format == Formats::Interstitial) Events().Invoke_OnAdFullyWatch(params);
    Events().Invoke_OnAdHide(params);
    LoadAd();
}

bool AppLovinFullScreenSource::DestroyLoadedAd() {
    // These refusals raise no event; only a real attempt is announced through OnTryAdDestroy.
    if (_adUnitId.empty() || !Max::Get().IsReady(_format, _adUnitId) || !_mediator.Native) return false;
    // Builds a fresh record for the attempt and for the outcome, so an error set on one doesn't
    // show in the other. The ad unit is filled in even when no ad info is stored.
    auto create = [this] {
        Params params = Create(Result::Unknown, _loaded ? &*_loaded : nullptr);
        params.AdUnitId = _adUnitId;
        return params;
    };
    Params attempt = create();
    Events().Invoke_OnTryAdDestroy(attempt);
    platform::AdHelperResult result = _mediator.Native->TryDestroyAd(AdType(), _adUnitId);
    // Built before _loaded is cleared below, because it still describes the destroyed ad.
    Params outcome = create();
    if (result.IsSuccess) {
        Events().Invoke_OnAdDestroyed(outcome);
        // Forgotten before the next load, so a later Show doesn't prepare its close timer with the
        // old ad's network. The helper's listeners are told after the new load was asked for.
        _loaded.reset();
        LoadAd();
        Tell(&IDestroyableAdWrapper::OnAdDestroy, outcome);
        return true;
    }
    // The error code only separates the two cases, 1 for critical and 0 for the rest; the log
    // level below follows the same flag.
    outcome.SetError(result.IsCriticalError ? 1 : 0, result.ErrorMessage);
    Events().Invoke_OnAdDestroyFailed(outcome);
    std::string line =
        (_format == Formats::Rewarded ? "Failed to destroy rewarded ad: " : "Failed to destroy inter ad: ") +
        result.ErrorMessage;
    if (result.IsCriticalError) Velloran::Logger().LogError(line);
    else Velloran::Logger().LogWarning(line);
    Tell(&IDestroyableAdWrapper::OnAdDestroyFailed, outcome);
    return false;
}

bool IDestroyableAdWrapper::DestroyLoadedAd() {
    const char* name =
        AdType == AdType::RewardedVideo ? "AppLovinRewardedSource" : "AppLovinInterstitialSource";
    // Without a mediator or a source for this type the call ends with a logged error, and the
    // settings aren't consulted.
    auto mediator = _mediator.Get();
    auto* source = mediator ? mediator->FullScreenSource(AdType) : nullptr;
    if (!source) Velloran::Logger().LogError(Format("{0} is not initialised.", name));
    else if (!IsAdDestroyEnabled())
        Velloran::Logger().LogError(
            Format("{0}: Not allowed to destroy ad for type: {1}.", name, NameOf(AdType)));
    else return source->DestroyLoadedAd();
    return false;
}

// ---- Banners
AppLovinBannerSource::AppLovinBannerSource(AppLovinAdvertisingMediatorImplementor& mediator)
    : AppLovinSource(AdType::Banner,
                     std::make_unique<Advertising::BannerSourceEventDispatcher>("AppLovin", AdType::Banner),
                     mediator) {}

// The cast holds only because the banner's constructor passes a BannerSourceEventDispatcher to the
// base; a source with another dispatcher must not use this.
static void SetReady(Advertising::AdvertisingSourceEventsDispatcher& events, bool ready) {
    static_cast<Advertising::BannerSourceEventDispatcher&>(events).IsBannerReadyToShow = ready;
}

void AppLovinBannerSource::InitializeModule() {
    AppLovinSource::InitializeModule();
    auto& outside = Outside();
    outside.Loaded.Add(this, &AppLovinBannerSource::OnLoaded);
    outside.RevenuePaid.Add(this, &AppLovinBannerSource::OnRevenuePaid);
    // Only reports the failure; unlike the full-screen sources, this handler schedules no reload.
    outside.LoadFailed.Add(this, [this](std::string unit, const MaxError& error) {
        Params params = Create(Result::Error);
        params.SetError(error.Code, error.Text);
        params.AdUnitId = unit;
        Events().Invoke_OnAdRespond(params);
    });
    outside.Clicked.Add(this, [this](const MaxAdInfo& info) {
        Params params = Create(Result::Unknown, &info);
        Events().Invoke_OnAdClick(params);
    });
}
void AppLovinBannerSource::RequestLoad() {
    auto& settings = AppLovinSdkSettings::Instance();
    // The position is passed as its place in the enum, so BottomCenter goes out as 7. Reordering
    // BannerPosition would move the banner.
    Max::Get().CreateBanner(_adUnitId, int(settings.AppLovinBannerPosition), settings.BannerBackgroundColor);
    Velloran::Logger().LogInfo("[AppLovinBannerSource] Banner created");
    _isCreated = true;
}
void AppLovinBannerSource::OnLoaded(const MaxAdInfo& info) {
    _mediator.AbTestHandler.SetAbTestInfoIfNeeded(info.AdUnitId, info.WaterfallTestName);
    _isLoaded = true;
    SetReady(Events(), true);
    // Holds until DestroyBanner restores the default priority.
    SetPriority(Advertising::AdvertisingPriority::MediationRegular);
    Params params = Create(Result::Success, &info);
    Events().Invoke_OnAdRespond(params);
    // Completes a Show that came before the banner was loaded.
    if (_isWanted) ShowLoaded();
}
void AppLovinBannerSource::Show(const std::string& placement) {
    AppLovinSource::Show(placement);
    SetReady(Events(), _isLoaded);
    // Set before LoadAd, so OnLoaded knows that it has to show the banner. If the banner is
    // already loaded, ShowLoaded runs at the end of this method instead.
    _isWanted = true;
    if (!_isLoaded) LoadAd();
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdTryShow(params);
    if (_isLoaded) ShowLoaded();
}
void AppLovinBannerSource::ShowLoaded() {
    Velloran::Logger().LogInfo("[AppLovinBannerSource] Actually show ad");
    // Uses the cached placement because this may run from OnLoaded, long after Show received it.
    Max::Get().Show(Formats::Banner, _adUnitId, Events().CachedPlacement);
    Params params = Create(Result::Success);
    Events().Invoke_OnAdShow(params);
    _isShown = true;
    // Revenue that came before the banner was shown goes out now, after the show event. The
    // exchange empties the cache, so it is sent once.
    if (auto revenue = std::exchange(_cachedRevenue, std::nullopt)) SendRevenue(*revenue);
}
// A loaded banner may report revenue before it is shown. The report is then kept until ShowLoaded,
// and a newer one replaces it.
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
    // A load that finishes later then doesn't bring the banner back. _isLoaded stays as it is, so
    // the next Show can display the same banner without a new load.
    _isWanted = false;
    Max::Get().HideBanner(_adUnitId);
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdHide(params);
    _isShown = false;
}
void AppLovinBannerSource::DestroyBanner() {
    // _isCreated is set in RequestLoad, so a call before the first creation, or a second call in a
    // row, does nothing.
    if (!_isCreated) return;
    SetDefaultAdvertisingPriority();
    _cachedRevenue.reset();
    // Cleared before LoadAd, so a Show in the meantime waits for the new banner. _isWanted is
    // kept: a banner that was wanted appears again once the next one has loaded.
    _isLoaded = _isCreated = false;
    Max::Get().DestroyBanner(_adUnitId);
    Events().CachedPlacement.clear();
    LoadAd();
}

}  // namespace VelloranSDK::Module::AppLovin
