/*
 * Turns each step in the life of an ad into an event with its counters, for one ad type per
 * object. The public operations build a property map with CreateParameters, add what the step
 * needs and pass it to Send, which forms the name. Banners take a path of their own: several steps
 * are skipped, and showing and closing become one "visible" event. The only state that changes is
 * the list of recent "needed" notices, which limits repeats and is emptied by level events.
 */
#include "sdk/analytics/areas/MediationAdsAnalytics.h"

#include "engine/core/time/Clock.h"
#include "sdk/core/device/SoundUtility.h"
#include "sdk/core/utility/CSharpUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::CSharpUtility;

AbstractMediationAdsAnalyticsWithCounters::AbstractMediationAdsAnalyticsWithCounters(
    AdType type, IGameEventsAnalyticsService& game, IAnalytics& analytics)
    : _analytics(analytics), _adType(type) {
    // After any level event the list is empty, so the next need for an ad is reported at once,
    // even if the same answer went out a moment before. The game service is used only here and not
    // kept.
    game.OnAnyEventSent.Add(this, [this] { _needed.clear(); });
}

PropertyMap AbstractMediationAdsAnalyticsWithCounters::CreateParameters(AdParams params,
                                                                        bool includeImpressionData,
                                                                        bool includeMediation,
                                                                        bool includeAdNetwork) {
    PropertyMap properties;
    if (includeMediation) properties.Set("med", params.MediationName);
    // Only SendAdImpressionReceived asks for this part; the other events leave the impression's
    // data out.
    if (includeImpressionData) properties.Merge(params.ImpressionParameters, true);
    if (includeAdNetwork) properties.Set("ad_network", params.AdNetworkName);
    return properties;
}
void AbstractMediationAdsAnalyticsWithCounters::Send(const char* action, const PropertyMap& properties,
                                                     bool force) {
    // The word of the ad type sits in the middle, so a rewarded video with "response_error"
    // becomes "ad_reward_response_error". Changing a word in WordOf renames all events of that
    // type.
    _analytics.SendEvent(Format("ad_{0}_{1}", WordOf(_adType), action), properties, force);
}
void AbstractMediationAdsAnalyticsWithCounters::AddShow(PropertyMap& properties, AdParams params) {
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("placement", params.Placement);
    properties.Set("creative_id", params.CreativeId);
}
void AbstractMediationAdsAnalyticsWithCounters::SendShow(const char* action, AdParams params, bool force) {
    PropertyMap properties = CreateParameters(params, false, true, true);
    AddShow(properties, params);
    Send(action, properties, force);
}

void AbstractMediationAdsAnalyticsWithCounters::SendAdRequested(AdParams params) {
    PropertyMap properties = CreateParameters(params, false, true, false);
    // A banner's request carries the mediation name alone.
    if (_adType != AdType::Banner) {
        properties.Set("adUnitId", params.AdUnitId);
        properties.Set("num", params.ShowInSessionCount);
        properties.Set("retry", params.RetryCount);
    }
    Send("request", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdLoaded(AdParams params) {
    bool isBanner = _adType == AdType::Banner;
    PropertyMap properties = CreateParameters(params, false, true, true);
    // Banners leave out the unit id and the revenue but keep the counters and the creative.
    if (!isBanner) properties.Set("adUnitId", params.AdUnitId);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("retry", params.RetryCount);
    if (!isBanner) properties.Set("revenue", params.Revenue);
    properties.Set("creative_id", params.CreativeId);
    Send("response", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdLoadFailed(AdParams params) {
    PropertyMap properties = CreateParameters(params, false, true, false);
    // Unlike in the two operations above, the unit id is sent for banners too.
    properties.Set("adUnitId", params.AdUnitId);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("retry", params.RetryCount);
    properties.Set("errcode", params.ErrorCode);
    properties.Set("errtext", params.ErrorMessage);
    Send("response_error", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdTryShow(AdParams params) {
    if (_adType == AdType::Banner) return;
    PropertyMap properties = CreateParameters(params, false, true, true);
    AddShow(properties, params);
    // The sound state is read at the moment of this call and not taken from params, so it tells
    // how the device stood just before the ad.
    properties.Set("volume_music_value",
                   CSharpUtility::ToStringInvariant(Core::SoundUtility::Volume(), 2, true));
    properties.Set("volume_music_muted", Core::SoundUtility::IsMuted());
    Send("try_show", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdShow(AdParams params) {
    // For banners, "ad_banner_visible" with "on" replaces the show event; SendAdClosed sends the
    // same event with "off". Both return early, so mediation, counter and creative are absent.
    if (_adType == AdType::Banner)
        return Send("visible", {{"visible", "on"}, {"placement", params.Placement}});
    SendShow("show", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdShowFailed(AdParams params) {
    if (_adType == AdType::Banner) return;
    PropertyMap properties = CreateParameters(params, false, true, true);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("placement", params.Placement);
    properties.Set("errcode", params.ErrorCode);
    properties.Set("errtext", params.ErrorMessage);
    properties.Set("creative_id", params.CreativeId);
    Send("show_error", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdFullyWatched(AdParams params) {
    // Watching to the end is reported for rewarded videos alone; other types return silently.
    if (_adType != AdType::RewardedVideo) return;
    SendShow("full", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdClosed(AdParams params) {
    if (_adType == AdType::Banner)
        return Send("visible", {{"visible", "off"}, {"placement", params.Placement}});
    SendShow("close", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdAutoClosed(AdParams params) {
    if (_adType == AdType::Banner) return;
    SendShow("auto_close", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdClicked(AdParams params) {
    // The only ad event here that is sent with force, and banners are not excluded.
    SendShow("click", params, true);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdImpressionReceived(AdParams params) {
    // The ad network's name is not set here; the event holds the mediation and the impression's
    // own data.
    PropertyMap properties = CreateParameters(params, true, true, false);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("creative_id", params.CreativeId);
    Send("ilrd", properties);
}

// A button on the screen asks for an ad in every frame, so the same answer is reported only now and then.
void AbstractMediationAdsAnalyticsWithCounters::SendAdNeeded(AdParams params) {
    if (_adType == AdType::Banner) return;
    // The shortest gap between equal answers, compared with differences of Clock::Utc. Everything
    // but interstitials gets the longer one.
    const double delay = _adType == AdType::Interstitial ? 15 : 60;
    // Any result other than NotAvailable counts as an ad in the cache.
    AdNeededEventLog notice{Clock::Utc(), params.MediationName, params.Placement,
                            params.ActionResultType != Advertising::AdActionResultType::NotAvailable};
    // The ad type isn't compared, because an object handles a single type.
    auto known = std::find_if(_needed.begin(), _needed.end(), [&](auto& other) {
        return other.Mediation == notice.Mediation && other.Placement == notice.Placement;
    });
    if (known != _needed.end()) {
        bool isRecent = notice.TimeStamp - known->TimeStamp <= delay;
        // An interstitial noted at 100 with the same answer is held back up to and including 115
        // and sent at 116; a changed answer is sent at once. Returning here leaves the old time in
        // place. If it were refreshed, an ad asked for in every frame would never be reported
        // again.
        if (isRecent && known->IsAdCached == notice.IsAdCached) return;
        // The old notice goes before the new one is stored, which keeps one entry for each
        // mediation and placement.
        _needed.erase(known);
    }
    PropertyMap properties = CreateParameters(params, false, true, false);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("ad_in_cache", notice.IsAdCached ? 1 : 0);
    properties.Set("placement", params.Placement);
    Send("needed", properties);
    // Must stay last, since the move empties the notice's texts and its values are read above.
    _needed.push_back(std::move(notice));
}

}  // namespace VelloranSDK::Module::Analytics
