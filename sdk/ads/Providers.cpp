/*
 * Chooses a source for each request and keeps track of whether its ad is showing. A mediator's
 * source joins the provider's list once that mediator has started successfully, and the list is
 * kept sorted by priority. FindAvailable asks the blocker first and then the sources in order.
 * Full-screen providers show one ad and give its result when it closes, while the banner provider
 * remembers that a banner is wanted and brings it back after a failed try or a block.
 */
#include "sdk/ads/Providers.h"

#include <algorithm>

#include "platform/device/Device.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"

namespace VelloranSDK::Module::Advertising {

using Core::Velloran;

// ---- Sources
void AbstractAdvertisingProvider::Initialize(
    const std::vector<std::shared_ptr<IAdvertisingMediator>>& mediators,
    IAdvertisingEventsCollector& collector, IAdvertisingBlocker& blocker) {
    // Not owned. FindAvailable finds nothing until this is set, so requests before Initialize are
    // refused.
    _blocker = &blocker;
    for (auto& mediator : mediators) {
        AdvertisingSourceBase* source = SourceOf(*mediator);
        if (!source) continue;
        mediator->OnServiceInitialized.Add(this, &AbstractAdvertisingProvider::OnMediatorReady);
        // At the close of a full-screen ad the hub thus lifts the blocker's lock before Finish
        // calls the game, which may ask for the next ad right there.
        collector.AddAdvertisingEventsSource(source->Events());  // before our own handlers, so it hears first
    }
}

AdvertisingSourceBase* AbstractAdvertisingProvider::SourceOf(IAdvertisingMediator& mediator) const {
    // The first source of this kind wins, so a mediator serves a provider with one source at most.
    for (auto& source : mediator.SupportedAdsModules)
        if (source->AdType() == AdType()) return source.get();
    return nullptr;
}

void AbstractAdvertisingProvider::OnMediatorReady(Core::IInitializable* service,
                                                  Core::InitializationStatus status) {
    // The handler stays subscribed after a failure, so a later successful start can still add the
    // source.
    if (status != Core::InitializationStatus::Success) return;
    service->OnServiceInitialized.Remove(this, &AbstractAdvertisingProvider::OnMediatorReady);
    AdvertisingSourceBase* source = SourceOf(static_cast<IAdvertisingMediator&>(*service));
    if (!source)
        return Velloran::Logger().LogError("There is no supported ads implementor modules for {0}",
                                           NameOf(AdType()));
    // Done before AddAdvertisingSource subscribes to PriorityChanged, so a change made here does
    // not sort a list that lacks this source.
    source->SetDefaultAdvertisingPriority();
    AddAdvertisingSource(*source);
}

void AbstractAdvertisingProvider::AddAdvertisingSource(AdvertisingSourceBase& source) {
    if (std::find(_sources.begin(), _sources.end(), &source) != _sources.end())
        return Velloran::Logger().LogError(
            std::string(ClassName()) +
            " Advertising Provider already has advertisingSource as advertising source.");
    source.PriorityChanged.Add(this, &AbstractAdvertisingProvider::SortSources);
    source.Events().OnAdOpened.Add(this, [this](IMediationAdActionParams& params) { OnOpened(params); });
    source.Events().OnAdClosed.Add(this, [this](IMediationAdActionParams& params) { OnClosed(params); });
    _sources.push_back(&source);
    // The source must be in the list by now, since SortSources reads the first entry. The argument
    // is not used.
    SortSources({});
}

void AbstractAdvertisingProvider::SortSources(AdvertisingPriority) {
    // Starts again from the order of adding. The stable sort puts lower priority values first and
    // leaves equals in that order, so of two equal sources the one added earlier is asked first.
    _ordered = _sources;
    std::stable_sort(_ordered.begin(), _ordered.end(),
                     [](auto* a, auto* b) { return a->Priority() < b->Priority(); });
    if (_ordered.size() > 1 && _ordered[0]->Priority() == _ordered[1]->Priority())
        Velloran::Logger().LogWarning(
            "[Advertising] Multiple advertising sources have the same top priority. "
            "Next ad shown might be from the wrong source.");
    Velloran::Logger().LogInfo("[{0}] New top priority source is {1}", ClassName(), _ordered[0]->ClassName());
}

AdvertisingSourceBase* AbstractAdvertisingProvider::FindAvailable(const std::string& placement) {
    // A blocked kind ends here, before any source hears AdNeeded.
    if (!_blocker || !_blocker->IsAdAvailable(AdType())) return nullptr;
    // Walks over a copy, because AdNeeded may change a priority and make SortSources rebuild
    // _ordered during the loop. Sources after the first available one are not asked.
    for (AdvertisingSourceBase* source : std::vector(_ordered)) {
        source->AdNeeded(placement);
        if (source->IsAdAvailable()) return source;
    }
    return nullptr;
}

void AbstractAdvertisingProvider::SetShowing(bool showing) {
    _isAdShowing = showing;
    Velloran::Logger().LogInfo("[{0}] Changed status of is showing to {1}", ClassName(),
                               showing ? "True" : "False");
}

// ---- Full-screen ads
void FullScreenProvider::ShowAd(const std::string& placement, AdCallback callback) {
    // Refers to the callback instead of copying it, so it must not be used once the callback has
    // been moved into _hideCallback.
    auto answer = [&](AdActionResultType result) {
        if (callback) callback(result);
    };
    if (platform::Device::Reachability() == platform::Reachability::NotReachable)
        answer(AdActionResultType::NoInternet);
    AdvertisingSourceBase* source = FindAvailable(placement);
    if (!source || IsAdShowing()) return answer(AdActionResultType::NotAvailable);
    _hideCallback = std::move(callback);
    _placement = placement;
    // The state is complete before Show, because a source may report a failure from inside that
    // call. Set afterwards, the flag would stay true for an ad that never opened.
    SetShowing(true);
    source->Show(placement);
}

void FullScreenProvider::Finish(AdActionResultType result) {
    // Cleared before the callback, or an ad requested from inside it would be refused as already
    // showing.
    SetShowing(false);
    if (AdCallback callback = _hideCallback) callback(result);  // a copy: the call may request the next ad
}
void FullScreenProvider::OnOpened(IMediationAdActionParams& params) {
    // A successful opening gives no answer yet, since the caller waits for the result of the
    // close.
    if (params.ActionResultType == AdActionResultType::Error) Finish(AdActionResultType::Error);
}
void FullScreenProvider::OnClosed(IMediationAdActionParams& params) {
    // The result comes from the dispatcher, so the caller can tell a skipped rewarded video from a
    // watched one.
    Finish(params.ActionResultType);
}

void FullScreenProvider::HideAd(AdCallback callback) {
    SetShowing(false);
    if (callback) callback(AdActionResultType::Error);
    Velloran::Logger().LogError("HideAd method for {0} not implemented", ClassName());
}

// ---- Banners
void BannerProvider::Initialize(const std::vector<std::shared_ptr<IAdvertisingMediator>>& mediators,
                                IAdvertisingEventsCollector& collector, IAdvertisingBlocker& blocker) {
    AbstractAdvertisingProvider::Initialize(mediators, collector, blocker);
    // A block hides the banner but leaves _isWanted set. When a full-screen ad closes and no other
    // reason is left, the handler below shows the banner again with the last placement.
    blocker.AdTypeBlocked.Add(this, [this](Advertising::AdType type) {
        if (type == AdType()) HideActive();
    });
    blocker.AdTypeUnblocked.Add(this, [this](Advertising::AdType type) {
        if (type == AdType() && _isWanted) ShowBanner();
    });
}

void BannerProvider::ShowAd(const std::string& placement, AdCallback callback) {
    _isWanted = true;
    // An empty placement keeps the one from the last request.
    if (!placement.empty()) _placement = placement;
    // Kept after the first answer, because the retry and the unblock handler call ShowBanner again
    // and report through it too.
    _callback = std::move(callback);
    ShowBanner();
}

void BannerProvider::ShowBanner() {
    AdCallback callback = _callback;  // a copy: the call may request another banner
    AdvertisingSourceBase* source = FindAvailable(_placement);
    if (!source) {
        // At most one retry waits at a time: exchange returns the old value, so only the call that
        // turns it from false to true starts one.
        if (!std::exchange(_isRetrying, true))
            _runner->Run(1, [this] {
                // Cleared first, so that ShowBanner can plan the next retry if there is still no
                // source. The chain ends when a banner shows or is no longer wanted.
                _isRetrying = false;
                if (_isWanted && !IsAdShowing()) ShowBanner();
            });
        if (callback) callback(AdActionResultType::NotAvailable);
        return;
    }
    // If A is showing and B is now chosen, hiding A clears the showing flag, so B is shown below.
    // If A is chosen again, it stays up and the caller just gets Success.
    if (_active && _active.Get() != source) HideActive();
    _active = source;
    if (!IsAdShowing()) {
        SetShowing(true);
        source->Show(_placement);
    }
    if (callback) callback(AdActionResultType::Success);
}

void BannerProvider::HideActive() {
    // Makes repeated calls harmless, for example a block that comes while no banner is up.
    if (!IsAdShowing()) return;
    SetShowing(false);
    if (_active) _active->Hide();
}

void BannerProvider::HideAd(AdCallback callback) {
    // Cleared even when no banner is up, so a waiting retry or a later unblock does not bring one
    // back.
    _isWanted = false;
    if (!IsAdShowing()) return Velloran::Logger().LogInfo("No active banner showing");
    HideActive();
    if (callback) callback(AdActionResultType::Success);
}

}  // namespace VelloranSDK::Module::Advertising
