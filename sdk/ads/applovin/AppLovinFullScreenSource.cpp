/*
 * Loads, shows and destroys one full-screen MAX ad, rewarded or interstitial, and turns the SDK's
 * callbacks into events. A failed load is repeated after a growing delay, while a failed show, a
 * closed ad and a successful destroy ask for the next load at once. Show starts a timer that the
 * displayed and display-failed callbacks stop; if it runs out, GiveUp reports a failure, and late
 * display, reward and hidden callbacks raise no events until the next Show. InitializeModule has
 * to run before that, since it adds those handlers.
 */
#include "sdk/ads/applovin/AppLovinFullScreenSource.h"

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

AppLovinFullScreenSource::AppLovinFullScreenSource(Advertising::AdType type,
                                                   AppLovinAdvertisingMediatorImplementor& mediator)
    : AppLovinSource(type, std::make_unique<Advertising::AdvertisingSourceEventsDispatcher>("AppLovin", type),
                     mediator) {}

void AppLovinFullScreenSource::Log(const char* callback, const MaxAdInfo& info,
                                   const std::string& before) const {
    Velloran::Logger().LogInfo("[{0}] {1}. adUnitId: {2}; {3}adInfo: {4}", ClassName(), callback,
                               info.AdUnitId, before, info.Text());
}
// Raises the event on the helper's wrapper for this ad type, in addition to the source's own
// events. The member pointer selects which event; without a helper nothing happens.
void AppLovinFullScreenSource::Tell(Advertising::AdEvent IDestroyableAdWrapper::*event,
                                    Params& params) const {
    if (auto helper = _helper.Get()) (helper->Of(AdType()).*event).Raise(params);
}

void AppLovinFullScreenSource::InitializeModule() {
    AppLovinSource::InitializeModule();
    auto& outside = Outside();
    outside.Loaded.Add(this, &AppLovinFullScreenSource::OnLoaded);
    outside.LoadFailed.Add(this, &AppLovinFullScreenSource::OnLoadFailed);
    outside.DisplayFailed.Add(this, &AppLovinFullScreenSource::OnDisplayFailed);
    outside.Hidden.Add(this, &AppLovinFullScreenSource::OnHidden);
    outside.Displayed.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdDisplayedEvent", info);
        // Stops the timer and asks whether the answer still counts. An ad that opens after GiveUp
        // was already reported as failed, so no success may follow.
        if (!StopWaiting()) return;
        Params params = Create(Result::Success, &info);
        Events().Invoke_OnAdShow(params);
    });
    outside.Clicked.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdClickedEvent", info);
        Params params = Create(Result::Unknown, &info);
        Events().Invoke_OnAdClick(params);
    });
    // Not tied to _isGivenUp: revenue is passed on even for an ad that opened too late, and so are
    // clicks.
    outside.RevenuePaid.Add(this, [this](const MaxAdInfo& info) {
        Log("OnAdRevenuePaidEvent", info);
        Params params = Create(Result::Unknown, &info);
        params.SetImpressionParameters(info);
        Events().Invoke_OnImpressionDataReceive(params);
    });
    // Only rewarded ads get their fully-watched event from a reward; for interstitials OnHidden
    // raises it.
    if (_format == Formats::Rewarded)
        outside.ReceivedReward.Add(this, [this](const std::string& reward, const MaxAdInfo& info) {
            Log("OnAdReceivedRewardEvent", info, Format("reward: {0}; ", reward));
            if (_isGivenUp) return;
            Params params = Create(Result::Unknown, &info);
            Events().Invoke_OnAdFullyWatch(params);
        });
    // The native helper is optional. This exit has to stay below the other handlers, which are
    // needed without it too.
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
    // Cleared before the request, so that OnLoaded can set it again however soon it is called.
    _isAvailable = false;
    Max::Get().Load(_format, _adUnitId);
}
// Both have to agree: the flag follows this source's own loads and failures, and IsReady is what
// the SDK says at this moment.
bool AppLovinFullScreenSource::IsAdAvailable() {
    return _isAvailable && Max::Get().IsReady(_format, _adUnitId);
}
void AppLovinFullScreenSource::AdNeeded(const std::string& placement) {
    Params params = Create(Result::Unknown);
    // Set by hand, because an ad can be needed for a placement without a Show for it.
    params.Placement = placement;
    Events().Invoke_OnAdNeeded(params, IsAdAvailable());
}
void AppLovinFullScreenSource::Show(const std::string& placement) {
    AppLovinSource::Show(placement);
    Params params = Create(Result::Unknown);
    Events().Invoke_OnAdTryShow(params);
    // The timer depends on the network of the loaded ad, so without stored info none is prepared.
    // It has to be ready before the SDK shows the ad.
    if (_loaded && _mediator.Native)
        _mediator.Native->PrepareAdCloseTimer(AdType(), _adUnitId, _loaded->NetworkName);
    // A new show starts afresh: answers count again, even if the previous ad was given up.
    _isGivenUp = false;
    Ref<AppLovinFullScreenSource> self = this;
    // Started before the SDK call, so that a callback arriving during that call already finds a
    // timer to stop. The Ref covers a source that is gone when the time is up.
    _waiting = _runner->Run(kLongestWait, [self] {
        if (self) self->GiveUp();
    });
    Max::Get().Show(_format, _adUnitId, placement);
}

// Reports an ad that neither opens nor fails as failed. Later answers about this ad are ignored.
void AppLovinFullScreenSource::GiveUp() {
    // There may be no stored info, so the report starts from a blank one and gets the ad unit in
    // either case.
    MaxAdInfo info = _loaded.value_or(MaxAdInfo{});
    info.AdUnitId = _adUnitId;
    StopWaiting();
    _isGivenUp = true;  // set before the report: a listener may show the next ad
    TellFailure({-1, "the ad does not open"}, info);
}
bool AppLovinFullScreenSource::StopWaiting() {
    // The handle is emptied as it is stopped, so a later call cannot stop the same timer again.
    _runner->Stop(std::exchange(_waiting, {}));
    return !_isGivenUp;
}

void AppLovinFullScreenSource::OnLoaded(const MaxAdInfo& info) {
    Velloran::Logger().LogInfo("[{0}] OnAdLoadedEvent. adUnitId: {1}; adInfo: {2}; adWaterfall: {3}",
                               ClassName(), info.AdUnitId, info.Text(), info.WaterfallTestName);
    _mediator.AbTestHandler.SetAbTestInfoIfNeeded(info.AdUnitId, info.WaterfallTestName);
    _isAvailable = true;
    _loaded = info;
    // The next failure starts again from the shortest delay.
    _retryAttempt = 0;
    Params params = Create(Result::Success, &info);
    Events().Invoke_OnAdRespond(params);
    Tell(&IDestroyableAdWrapper::OnAdLoaded, params);
}
void AppLovinFullScreenSource::OnLoadFailed(std::string adUnitId, const MaxError& error) {
    Velloran::Logger().LogInfo("[{0}] OnAdLoadFailedEvent. adUnitId: {1}; errorInfo: {2}", ClassName(),
                               adUnitId, error.Text);
    _isAvailable = false;
    Params params = Create(Result::Error);
    params.SetError(error.Code, error.Text);
    params.AdUnitId = adUnitId;
    Events().Invoke_OnAdRespond(params);
    // Counted before scheduling, so the first failure is attempt 1.
    ++_retryAttempt;
    ScheduleReload();
}
// After 2, 4, 8 ... at most 64 seconds.
void AppLovinFullScreenSource::ScheduleReload() {
    // Drops a reload that is still pending, so that repeated failures leave just one timer.
    _runner->Stop(_reload);
    // Attempt 1 gives 1 << 1 = 2, and attempt 9 is limited to 6, which gives 1 << 6 = 64. The
    // limit also keeps the shift within the range of int.
    int factor = std::min(6, _retryAttempt), delay = 1 << factor;
    Velloran::Logger().LogInfo(
        "[{0}] {1} timeout added on {2} retry with {3}, ad units count = 1, timeout factor = {2} delay "
        "= {4}",
        ClassName(), _format == Formats::Rewarded ? "Rewarded" : "Interstitial", _retryAttempt, _adUnitId,
        delay);
    Ref<AppLovinFullScreenSource> self = this;
    _reload = _runner->Run(delay, [self] {
        if (self) self->LoadAd();
    });
}
void AppLovinFullScreenSource::OnDisplayFailed(const MaxError& error, const MaxAdInfo& info) {
    Log("OnAdDisplayFailedEvent", info, Format("errorInfo: {0}; ", error.Text));
    // After GiveUp the failure has already been told and a new load requested, so a second report
    // would double both.
    if (StopWaiting()) TellFailure(error, info);
}
// A failure uses the same show event as a success, and listeners tell them apart by the result.
// The new load is requested only after they have been told.
void AppLovinFullScreenSource::TellFailure(const MaxError& error, const MaxAdInfo& info) {
    Params params = Create(Result::Error, &info);
    params.SetError(error.Code, error.Text);
    Events().Invoke_OnAdShow(params);
    LoadAd();
}
void AppLovinFullScreenSource::OnHidden(const MaxAdInfo& info) {
    Log("OnAdHiddenEvent", info);
    // GiveUp has already requested the next load through TellFailure, so a late closing must not
    // request another.
    if (_isGivenUp) return;
    Params params = Create(Result::Unknown, &info);
    // An interstitial has no reward callback, so closing it counts as having watched it. Listeners
    // get this before the hide event.
    if (_format == Formats::Interstitial) Events().Invoke_OnAdFullyWatch(params);
    Events().Invoke_OnAdHide(params);
    LoadAd();
}

bool AppLovinFullScreenSource::DestroyLoadedAd() {
    // With no ad unit, no ready ad or no native helper, it returns false without raising an event.
    if (_adUnitId.empty() || !Max::Get().IsReady(_format, _adUnitId) || !_mediator.Native) return false;
    // Called once for the attempt and once for the outcome, so an error set on the outcome does
    // not touch the attempt. The ad unit is set apart, since there may be no stored info.
    auto create = [this] {
        Params params = Create(Result::Unknown, _loaded ? &*_loaded : nullptr);
        params.AdUnitId = _adUnitId;
        return params;
    };
    Params attempt = create();
    Events().Invoke_OnTryAdDestroy(attempt);
    platform::AdHelperResult result = _mediator.Native->TryDestroyAd(AdType(), _adUnitId);
    Params outcome = create();
    if (result.IsSuccess) {
        Events().Invoke_OnAdDestroyed(outcome);
        // Forgotten before the next load, so that a later Show does not prepare a close timer for
        // the network of the destroyed ad.
        _loaded.reset();
        LoadAd();
        Tell(&IDestroyableAdWrapper::OnAdDestroy, outcome);
        return true;
    }
    // The code carries only the severity: 1 for a critical error, which is logged as an error, and
    // 0 for the rest, logged as a warning.
    outcome.SetError(result.IsCriticalError ? 1 : 0, result.ErrorMessage);
    Events().Invoke_OnAdDestroyFailed(outcome);
    std::string line =
        (_format == Formats::Rewarded ? "Failed to destroy rewarded ad: " : "Failed to destroy inter ad: ") +
        result.ErrorMessage;
    if (result.IsCriticalError) Velloran::Logger().LogError(line);
    else Velloran::Logger().LogWarning(line);
    Tell(&IDestroyableAdWrapper::OnAdDestroyFailed, outcome);
    // The stored info is kept and no load is requested, because the ad was not destroyed.
    return false;
}

}  // namespace VelloranSDK::Module::AppLovin
