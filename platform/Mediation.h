// The ad mediation service and what belongs to it, as the SDK's module calls them. Every answer comes on the
// main thread.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/events/Event.h"
#include "engine/math/Colour.h"

namespace platform {

struct MaxAdInfo {
    std::string AdUnitId, AdFormat, NetworkName, NetworkPlacement, Placement, CreativeId;
    double Revenue = 0;
    std::string WaterfallTestName;
    std::string Text() const;
};
struct MaxError {
    int Code = 0;
    std::string Text;
};
struct MaxConfiguration {
    bool IsSuccessfullyInitialized = false;
    std::string CountryCode;
};

class IAppLovinMax {
public:
    enum class Formats { Interstitial, Rewarded, Banner };
    // Of one format. One answer comes for each load and each show; for a watched ad the reward comes before
    // the end.
    struct AdEvents {
        eng::Event<const MaxAdInfo&> Loaded, Displayed, Clicked, Hidden, RevenuePaid, ReceivedReward;
        eng::Event<std::string, const MaxError&> LoadFailed;  // the ad unit's id
        eng::Event<const MaxError&, const MaxAdInfo&> DisplayFailed;
    };

    virtual ~IAppLovinMax() = default;
    static std::shared_ptr<IAppLovinMax> MakeLocal();

    eng::Event<const MaxConfiguration&> Started;
    AdEvents Interstitial, Rewarded, Banner;
    AdEvents& Of(Formats format) {
        return format == Formats::Interstitial ? Interstitial
               : format == Formats::Rewarded   ? Rewarded
                                               : Banner;
    }

    virtual void Initialize(const std::vector<std::string>& adUnitIds) = 0;
    virtual void SetVerboseLogging(bool) = 0;
    virtual void SetExtraParameter(const std::string& key, const std::string& value) = 0;
    virtual void SetHasUserConsent(bool) = 0;
    virtual void SetDoNotSell(bool) = 0;
    virtual void SetCreativeDebuggerEnabled(bool) = 0;
    virtual void SetUserId(const std::string&) = 0;
    virtual void ShowMediationDebugger() = 0;
    virtual std::string Version() const = 0;
    virtual MaxConfiguration Configuration() const = 0;

    virtual void Load(Formats, const std::string& adUnitId) = 0;
    virtual bool IsReady(Formats, const std::string& adUnitId) const = 0;
    virtual void Show(Formats, const std::string& adUnitId, const std::string& placement) = 0;
    virtual void SetLocalExtraParameter(Formats, const std::string& adUnitId, const std::string& key,
                                        const std::string& value) = 0;
    virtual void CreateBanner(const std::string& adUnitId, int position, eng::Colour background) = 0;
    virtual void HideBanner(const std::string& adUnitId) = 0;
    virtual void DestroyBanner(const std::string& adUnitId) = 0;
};

// The app's own native helper: closes an ad after a time, and destroys a loaded one.
struct AdHelperResult {
    std::string AdUnitId;
    bool IsSuccess = false, IsCriticalError = false;
    std::string ErrorMessage;
};
class IMaxAdHelper {
public:
    virtual ~IMaxAdHelper() = default;
    static std::shared_ptr<IMaxAdHelper> MakeLocal();
    std::function<void(std::string json)> OnAdAutoClosed;  // from any thread
    virtual void SetLoggerEnabled(bool) = 0;
    virtual void SetAdCloseEnabled(bool) = 0;
    virtual void SetCloseTime(IAppLovinMax::Formats, int seconds) = 0;
    virtual AdHelperResult PrepareCloseTimer(IAppLovinMax::Formats, const std::string& adUnitId) = 0;
    virtual AdHelperResult TryDestroyAd(IAppLovinMax::Formats, const std::string& adUnitId) = 0;
};

// A market of its own, which is asked for a bid before the mediation loads.
class IAmazonAds {
public:
    struct Options {
        std::string AppId;
        bool Logs = false;
        bool UsesLocation = false;
        std::string MediationNetwork;            // that the bids are for
        std::vector<std::string> MraidVersions;  // of the page format that ads may use
    };
    struct State {
        bool IsInitialized = false, IsInTestMode = false, UsesLocation = false;
    };
    struct Answer {
        bool IsSuccess = false;
        int ErrorCode = 0;
        std::string Text;  // the response, or the error's message
    };
    virtual ~IAmazonAds() = default;
    static std::shared_ptr<IAmazonAds> MakeLocal();
    virtual State Initialize(const Options&) = 0;
    virtual void Request(const std::string& slotId, int width, int height, bool isVideo,
                         std::function<void(Answer)>) = 0;
};

class IAudienceNetwork {
public:
    virtual ~IAudienceNetwork() = default;
    static std::shared_ptr<IAudienceNetwork> MakeLocal();
    virtual std::string BuildVersion() const = 0;
    virtual void SetDataProcessingOptions(const std::vector<std::string>& options, int country,
                                          int state) = 0;
    virtual void Initialize() = 0;
};

}  // namespace platform
