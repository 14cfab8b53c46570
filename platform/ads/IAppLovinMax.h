// The ad mediation service and the app's own helper for it, as the SDK's module calls them. Every answer
// comes on the main thread.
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
    // The events of one ad format. Each load and each show gets one answer. For a watched ad, the reward
    // comes before the end.
    struct AdEvents {
        eng::Event<const MaxAdInfo&> Loaded, Displayed, Clicked, Hidden, RevenuePaid;
        eng::Event<std::string, const MaxAdInfo&> ReceivedReward;  // the reward, such as "1 coin"
        eng::Event<std::string, const MaxError&> LoadFailed;       // the ad unit's id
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

// The app's own native helper: closes an ad after a set time, and destroys a loaded ad.
struct AdHelperResult {
    std::string AdUnitId;
    bool IsSuccess = false, IsCriticalError = false;
    std::string ErrorMessage;
};
class IMaxAdHelper {
public:
    virtual ~IMaxAdHelper() = default;
    static std::shared_ptr<IMaxAdHelper> MakeLocal();
    std::function<void(std::string json)> OnAdAutoClosed;  // called on any thread
    virtual void SetLoggerEnabled(bool) = 0;
    virtual void SetAdCloseEnabled(bool) = 0;
    virtual void SetCloseTime(IAppLovinMax::Formats, int seconds) = 0;
    virtual AdHelperResult PrepareCloseTimer(IAppLovinMax::Formats, const std::string& adUnitId) = 0;
    virtual AdHelperResult TryDestroyAd(IAppLovinMax::Formats, const std::string& adUnitId) = 0;
};

}  // namespace platform
