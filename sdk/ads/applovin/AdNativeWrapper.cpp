/*
 * Copies the automatic-close settings to the native ad helper, asks it to prepare a timer for a
 * single ad, and hands its reports on as events. The settings go out on construction and again
 * when the remote configuration becomes Remotes or Cached; the last switch and times are
 * remembered, so unchanged ones are not sent twice. The lists of allowed networks stay on this
 * side and are consulted before a timer is prepared. Reports arrive as JSON and are raised through
 * the main-thread queue. RemoteConfigApplier writes into the same settings object that
 * SendSettingsToNative reads.
 */
#include "sdk/ads/applovin/AdNativeWrapper.h"

#include <charconv>

#include "engine/core/text/Text.h"
#include "platform/Service.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/MainThreadDispatcher.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/RemoteConfigJsonHelper.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Formats = platform::IAppLovinMax::Formats;
using Native = platform::Service<platform::IMaxAdHelper>;

// Meant for the two full-screen kinds: anything but RewardedVideo, a banner included, maps to
// Interstitial.
static Formats FormatOf(AdType type) {
    return type == AdType::RewardedVideo ? Formats::Rewarded : Formats::Interstitial;
}

AdNativeWrapper::AdNativeWrapper() {
    Native::Get().SetLoggerEnabled(Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled());
    if (_remoteStatus)
        _remoteStatus->StatusChanged.Add(this, [this](Core::RemoteConfigStatus now) {
            // The settings are read as they stand at this moment, so remote overrides have to be
            // applied before the status changes, or this pass sends the old values.
            if (now == Core::RemoteConfigStatus::Remotes || now == Core::RemoteConfigStatus::Cached)
                SendSettingsToNative();
        });
    // Sent once without waiting, so the settings also take effect when no status service is bound
    // or its status does not change.
    SendSettingsToNative();
}

void AdNativeWrapper::SendSettingsToNative() {
    auto& settings = AppLovinAdditionalSettings::Instance();
    // Switched off, only the switch is sent. Times and networks keep their last values here, and
    // IsAllowedAdClose refuses on the switch alone.
    if (!settings.IsAdCloseEnabled) return SetAdCloseEnabled(false);
    SetCloseTime(AdType::Interstitial, settings.InterstitialAdCloseTime);
    SetCloseTime(AdType::RewardedVideo, settings.RewardedAdCloseTime);
    SetAllowedAdCloseNetworks(AdType::Interstitial, settings.AllowedInterstitialAdCloseNetworks);
    SetAllowedAdCloseNetworks(AdType::RewardedVideo, settings.AllowedRewardedAdCloseNetworks);
    // Comes last, so that the helper already has the new times when closing is turned on.
    SetAdCloseEnabled(true);
}

void AdNativeWrapper::SetAdCloseEnabled(bool enabled) {
    // The remembered switch starts as false, so a first call with false sends nothing to the
    // helper.
    if (enabled == _isAdCloseEnabled) return;
    _isAdCloseEnabled = enabled;
    Native::Get().SetAdCloseEnabled(enabled);
    // Installed at the first enabling and left in place when closing is switched off later. A
    // handler that is already set is not replaced.
    if (enabled && !Native::Get().OnAdAutoClosed)
        Native::Get().OnAdAutoClosed = [this](std::string json) { OnAdInfoJson(json); };
}
void AdNativeWrapper::SetCloseTime(AdType type, int seconds) {
    // A missing entry is created as 0, so a first time of 0 counts as unchanged. With 5 stored,
    // another 5 stops here, while 8 is stored and sent.
    if (_closeTimes[type] == seconds) return;
    _closeTimes[type] = seconds;
    Native::Get().SetCloseTime(FormatOf(type), seconds);
}
void AdNativeWrapper::SetAllowedAdCloseNetworks(AdType type, const std::vector<std::string>& names) {
    auto& allowed = _allowedNetworks[type];
    // The set is rebuilt from nothing, so a network that has left the settings is no longer
    // allowed.
    allowed.clear();
    std::string all;
    for (const std::string& name : names) {
        allowed.insert(ToLower(name));
        all += (all.empty() ? "" : ", ") + name;
    }
    Velloran::Logger().LogInfo("IAdNativeWrapper: Set allowed ad close networks. AdType: {0}. Networks: {1}",
                               NameOf(type), all);
}

bool AdNativeWrapper::IsAllowedAdClose(AdType type, std::string networkName) const {
    auto time = _closeTimes.find(type);
    // A time that was not stored, or one of 0 or less, turns closing off for this ad type even
    // when the switch is on.
    if (!_isAdCloseEnabled || time == _closeTimes.end() || time->second <= 0) return false;
    auto allowed = _allowedNetworks.find(type);
    // No list or an empty list allows each network. Otherwise the name must be in it, whatever its
    // case: with NetA stored as neta, NETA is allowed and NetB is refused.
    return allowed == _allowedNetworks.end() || allowed->second.empty() ||
           allowed->second.contains(ToLower(networkName));
}
void AdNativeWrapper::PrepareAdCloseTimer(AdType type, const std::string& unit,
                                          const std::string& networkName) {
    if (IsAllowedAdClose(type, networkName)) Native::Get().PrepareCloseTimer(FormatOf(type), unit);
}
platform::AdHelperResult AdNativeWrapper::TryDestroyAd(AdType type, const std::string& unit) {
    return Native::Get().TryDestroyAd(FormatOf(type), unit);
}

void AdNativeWrapper::OnAdInfoJson(const std::string& json) {
    auto read = Core::JsonUtility::Deserialize(json);
    auto* map = read ? read->As<Core::PropertyMap>() : nullptr;
    // Text that cannot be read, or that holds something other than an object, ends here without an
    // event.
    if (!map) return;
    // A value that cannot be read falls back to a default instead of stopping the report; only the
    // ad unit and the type are insisted on below.
    auto text = [&](const char* key) { return Core::TypedValue<std::string>(*map, key).value_or(""); };
    platform::MaxAdInfo info{text("adUnitId"),
                             text("adFormat"),
                             text("networkName"),
                             text("networkPlacement"),
                             text("placement"),
                             text("creativeId"),
                             Core::TypedValue<double>(*map, "revenue").value_or(0),
                             ""};
    std::string type = ToLower(text("custom_adType"));
    bool isKnown = type == "interstitial" || type == "rewarded";
    if (IsBlank(info.AdUnitId) || !isKnown) return;
    Ref<AdNativeWrapper> self = this;
    // The task may run after this method has returned, so it holds copies of the data and a Ref,
    // which it tests in case the wrapper is gone by then.
    _mainThread->Enqueue([self, info, type] {
        if (!self) return;
        if (type == "rewarded") self->RewardedAdAutoClosed.Raise(info);
        else self->InterstitialAdAutoClosed.Raise(info);
    });
}

// ---- Remote values: reading stops at the first invalid one, and those before it are applied
static bool ReadSwitch(const std::string& text) {
    std::string lower = ToLower(text);
    if (lower == "true" || lower == "1") return true;
    if (lower == "false" || lower == "0" || lower.empty()) return false;
    throw std::invalid_argument("\"" + text + "\" is neither true nor false");
}
static int ReadSeconds(const std::string& text) {
    int seconds = 0;
    const char* end = text.data() + text.size();
    // The whole text has to be consumed: 12 gives 12, but 12s stops at the s and throws. A minus
    // sign is accepted, and IsAllowedAdClose later treats a negative time as off.
    if (text.empty() || std::from_chars(text.data(), end, seconds).ptr == end) return seconds;
    throw std::invalid_argument("\"" + text + "\" is no number");
}
static std::vector<std::string> ReadNames(const std::string& text) {
    if (IsBlank(text)) return {};
    if (auto names = Core::RemoteConfigJsonHelper::DeserializeListString(text)) return *names;
    throw std::invalid_argument("\"" + text + "\" is no list");
}

void RemoteConfigApplier::ApplyOverrides(const Core::IValuesGetter& values) {
    auto& settings = AppLovinAdditionalSettings::Instance();
    const char* key = "";
    auto take = [&](const char* name, auto& setting, auto read) {
        // Remembered before reading, so the warning below can name the key that failed. The
        // setting is assigned only after read returns, so a failing one keeps its value.
        key = name;
        setting = read(values.GetString(key));
    };
    try {
        // The order decides what survives an error: if AlAdCloseRewardTime is invalid, the switch
        // and the interstitial time are already changed, while the reward time and both lists stay
        // as they were.
        take("AlAdCloseEnabled", settings.IsAdCloseEnabled, ReadSwitch);
        take("AlAdCloseInterTime", settings.InterstitialAdCloseTime, ReadSeconds);
        take("AlAdCloseRewardTime", settings.RewardedAdCloseTime, ReadSeconds);
        take("AlAdCloseInterNetworks", settings.AllowedInterstitialAdCloseNetworks, ReadNames);
        take("AlAdCloseRewardNetworks", settings.AllowedRewardedAdCloseNetworks, ReadNames);
    } catch (const std::exception& error) {
        Velloran::Logger().LogWarning("[RemoteConfigApplier] Failed to apply remote key {0}: {1}", key,
                                      error.what());
    }
}

}  // namespace VelloranSDK::Module::AppLovin
