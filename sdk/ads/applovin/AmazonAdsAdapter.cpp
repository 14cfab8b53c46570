/*
 * Asks the Amazon ad service for bids and hands each answer to the AppLovin mediation as local
 * extra parameters of the ad unit. RequestAd picks slot, size and time limit by ad type and awaits
 * Ask, which sends the request, passes the answer on and reports start and outcome to analytics if
 * that service is present. Both share the succeeded flag, which decides whether an interstitial
 * goes on from a video request to a still one. An adapter handles each ad type once.
 */
#include "sdk/ads/applovin/AmazonAdsAdapter.h"

#include "platform/Service.h"
#include "platform/ads/IAmazonAds.h"
#include "sdk/ads/applovin/AmazonSettings.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/Waits.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Outcomes = Analytics::AbstractMediationInitializationAnalytics::Outcomes;
using Formats = platform::IAppLovinMax::Formats;

void AmazonAdsAdapter::Initialize() {
    Velloran::Logger().LogInfo("AmazonAdsAdapter: Initializing started.");
    // The returned state is used only for the log below: nothing here retries or stops when
    // IsInitialized is false.
    auto state = platform::Service<platform::IAmazonAds>::Get().Initialize(
        {.AppId = AmazonSettings::Instance().AppId.Android,
         .Logs = Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled(),
         .UsesLocation = false,
         .MediationNetwork = "MAX",
         .MraidVersions = {"1.0", "2.0", "3.0"}});
    Velloran::Logger().LogInfo([&] {
        auto word = [](bool value) { return value ? "True" : "False"; };
        return Format("{0}: Amazon is initialized: {1}, test mode: {2}, is get location enabled {3}",
                      "AmazonAdsAdapter", word(state.IsInitialized), word(state.IsInTestMode),
                      word(state.UsesLocation));
    });
}

Routine AmazonAdsAdapter::RequestAd(AdType type, std::string adUnitId) {
    // The type is recorded before the first wait, so a second call ends at once, even while the
    // first is running or after it has failed.
    if (!_requested.insert(type).second) co_return;
    Ref<AmazonSettings> settings = &AmazonSettings::Instance();
    // Shared with Ask, which returns no value and sets the flag after it has been suspended.
    auto succeeded = std::make_shared<bool>(false);
    if (type == AdType::Banner) {
        // The values follow the fields of Request: slot, name, width, height, whether it is video,
        // time limit.
        Request request{settings->BannerSlotId.Android, "", 320, 50, false, BannerRequestTimeout};
        co_await Ask(type, adUnitId, request, succeeded);
    } else if (type == AdType::RewardedVideo) {
        Request request{settings->RewardSlotId.Android, "", 320, 480, true, RewardRequestTimeout};
        co_await Ask(type, adUnitId, request, succeeded);
    } else if (type == AdType::Interstitial) {
        Request video{settings->InterVideoSlotId.Android, "Video", 320, 480, true, InterRequestTimeout};
        co_await Ask(type, adUnitId, video, succeeded);
        // The still ad is only a fallback: a video bid ends the method here, and otherwise the
        // same flag is used again for the second request.
        if (*succeeded) co_return;
        Request still{settings->InterStaticSlotId.Android, "Static", 320, 480, false, InterRequestTimeout};
        co_await Ask(type, adUnitId, still, succeeded);
    } else {
        Velloran::Logger().LogError("{0}: Unsupported AdType: {1}", "AmazonAdsAdapter", NameOf(type));
    }
}

// The mediation compares this bid with its own.
static void PassOn(const platform::IAmazonAds::Answer& answer, AdType type, const std::string& adUnitId) {
    // Everything that is neither banner nor interstitial becomes Rewarded, which is enough because
    // RequestAd lets no other type reach Ask.
    auto format = type == AdType::Banner         ? Formats::Banner
                  : type == AdType::Interstitial ? Formats::Interstitial
                                                 : Formats::Rewarded;
    auto& max = platform::Service<platform::IAppLovinMax>::Get();
    // Written for success and refusal alike, so it replaces what an earlier answer left: if the
    // interstitial video is refused and the still succeeds, the video's error is overwritten.
    max.SetLocalExtraParameter(format, adUnitId, "amazon_ad_error", answer.IsSuccess ? "" : answer.Text);
    if (answer.IsSuccess) max.SetLocalExtraParameter(format, adUnitId, "amazon_ad_response", answer.Text);
}

static void LogAnswer(const std::string& label, const platform::IAmazonAds::Answer& answer) {
    if (answer.IsSuccess) Velloran::Logger().LogInfo("AmazonAdsAdapter: " + label + ": Request succeed.");
    else
        Velloran::Logger().LogWarning("AmazonAdsAdapter: {0}: Failed to request ad: Code: {1} Message: {2}",
                                      label, answer.ErrorCode, answer.Text);
}

// The parameters are taken by value because they must outlive the caller's statement while this
// coroutine is suspended.
Routine AmazonAdsAdapter::Ask(AdType type, std::string adUnitId, Request request,
                              std::shared_ptr<bool> succeeded) {
    // Tells the two interstitial requests apart in the log: the type's name is followed by Video
    // or Static.
    std::string label = NameOf(type) + request.Name;
    Velloran::Logger().LogInfo("AmazonAdsAdapter: Start " + label + " request");
    double start = Time::Real;
    auto analytics = _analytics.Get();
    Analytics::ICustomAdapterRequestAdData data{
        .Mediation = "AppLovin", .Adapter = "Amazon Ad Marketplace", .AdType = type};
    if (!request.Name.empty()) data.Data.Add("type", request.Name);
    if (analytics) analytics->SendCustomAdapterAdRequest(Outcomes::Start, data);

    // Holds three states: no answer yet, a refusal or a bid. It is shared with the callback, which
    // may still write to it after this coroutine has ended.
    auto answer = std::make_shared<std::optional<platform::IAmazonAds::Answer>>();
    // Captures copies and not the adapter, so it can run at a later time. An answer that comes
    // after Ask has ended is still logged and passed to the mediation.
    std::function<void(platform::IAmazonAds::Answer)> done = [=](platform::IAmazonAds::Answer result) {
        LogAnswer(label, result);
        PassOn(result, type, adUnitId);
        *answer = result;
    };
    platform::Service<platform::IAmazonAds>::Get().Request(request.SlotId, request.Width, request.Height,
                                                           request.IsVideo, done);
    std::function<bool()> hasAnswered = [answer] { return answer->has_value(); };
    co_await Core::Waits::Get().WaitWhile(request.Timeout, hasAnswered, nullptr);
    *succeeded = *answer && (*answer)->IsSuccess;
    // Leaves only after the flag is set, so the choice of the still ad works without analytics
    // too.
    if (!analytics) co_return;
    // Elapsed real time: a request started at 100.0 and finished at 102.5 reports 2.5.
    data.Time = float(Time::Real - start);
    // Only a refusal has a code and a text; without an answer there is nothing to read, so the
    // optional is tested first.
    if (*answer && !*succeeded) {
        data.ErrorCode = (*answer)->ErrorCode;
        data.ErrorMessage = (*answer)->Text;
    }
    // A bid counts as Success, an answer without one as Fail, and no stored answer as Timeout.
    analytics->SendCustomAdapterAdRequest(*succeeded ? Outcomes::Success
                                          : *answer  ? Outcomes::Fail
                                                     : Outcomes::Timeout,
                                          data);
}

}  // namespace VelloranSDK::Module::AppLovin
