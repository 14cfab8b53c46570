/*
 * Spreads facts about the player, the device and the app's state to the adapters bound for them.
 * ResolveDependencies hooks the service to the init, foreground, background and id events; these
 * and the direct Send calls go through TellAll, which looks the adapters up at that moment.
 * Conversion sources are registered one by one and reach their adapters by the same path. The
 * abstract base at the end gives adapters two helpers: the time spent in the background, and a
 * saved hash that tells a new id from a changed one.
 */
#include "sdk/analytics/areas/UserAnalytics.h"

#include "engine/core/time/Clock.h"
#include "platform/device/Device.h"
#include "platform/device/DeviceData.h"
#include "sdk/analytics/areas/ConversionAnalytics.h"
#include "sdk/analytics/areas/UserInfo.h"
#include "sdk/core/Needed.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/device/AppUtility.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/core/device/SoundUtility.h"
#include "sdk/core/running/AppState.h"
#include "sdk/core/utility/CSharpUtility.h"
#include "sdk/core/utility/SaveUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::CSharpUtility;
using Core::Velloran;

// The device data that is reported.
static const Core::Needed<Core::IScreenOrientationService> kScreen;
static const Core::Needed<Core::IConsentManager> kConsent;
static const Core::Needed<Core::AppUtility> kUtility;

// ---- The service
template <class T, class F>
static void TellAll(F tell) {
    // Resolved anew on each call, so an adapter bound after the service was set up still gets the
    // later reports.
    for (auto& adapter : Velloran::ServiceLocator().ResolveMany<T>()) tell(*adapter);
}

void UserAnalyticsService::ResolveDependencies(Core::ServiceLocator& locator) {
    // Without an observer only the init report is not hooked; the app state hooks below don't
    // depend on it.
    if (auto observer = locator.Resolve<Core::IInitObserver>())
        observer->OnInitDataReady.Add(
            this, [this](const Core::VelloranInitInfo& info) { SendVelloranSdkInitialized(info); });
    Core::AppState::OnForeground().Add(
        this, [] { TellAll<IUserAnalytics>([](auto& a) { a.SendAppForeground(); }); });
    Core::AppState::OnBackground().Add(
        this, [] { TellAll<IUserAnalytics>([](auto& a) { a.SendAppBackground(); }); });
    auto user = locator.Resolve<UserInfo>();
    // The id hooks come last because a missing UserInfo ends the method here. A hook that doesn't
    // need UserInfo belongs above this line, or it would be skipped as well.
    if (!user) return;
    user->FirebaseIDChanged.Add(
        this, [](std::string id) { TellAll<IUserIdAnalytics>([&](auto& a) { a.SendFirebaseID(id); }); });
    user->AppsFlyerIDChanged.Add(
        this, [](std::string id) { TellAll<IUserIdAnalytics>([&](auto& a) { a.SendAppsFlyerID(id); }); });
}

static const char* NameOfNetwork(platform::Reachability reachability) {
    static constexpr const char* kNames[] = {"NotReachable", "ReachableViaCarrierDataNetwork",
                                             "ReachableViaLocalAreaNetwork"};
    // The enum value is the index, so the names must keep the order of platform::Reachability, and
    // its values must stay within 0 to 2.
    return kNames[int(reachability)];
}

static PropertyMap Describe(const platform::DeviceData& data) {
    auto text = [](auto number) { return std::to_string(number); };
    auto& device = platform::Device::Get();
    PropertyMap map{{"model", device.Model},
                    {"battery_level", CSharpUtility::ToStringInvariant(data.BatteryLevel, 2, true)},
                    {"battery_status", data.BatteryStatus},
                    {"is_rooted", data.IsRooted},
                    {"is_emulator", data.IsEmulator},
                    {"gpu_name", data.GpuName},
                    {"gpu_vendor", data.GpuVendor},
                    {"graphics_api", data.GraphicsApiVersion},
                    {"gpu_is_multithreaded", "False"},
                    {"gpu_size", text(data.GpuSize)}};
    // The source text is sent only when there is one, while cpu_name is sent in either case.
    if (!data.CpuNameSource.empty()) map.Add("cpu_info", data.CpuNameSource);
    map.Add("cpu_name", data.CpuName);
    map.Add("cpu_type", data.CpuType);
    map.Add("cpu_vendor", data.CpuVendor);
    map.Add("cpu_cores", text(data.CpuCores));
    map.Add("cpu_frequency_max", text(data.MaxCpuFrequency));
    map.Add("cpu_frequency_min", text(data.MinCpuFrequency));
    map.Add("ram_free", text(data.RamFreeSize));
    map.Add("ram_total", text(data.RamTotalSize));

    auto screen = kScreen.Get();
    // Without a screen service the orientation is sent as Unknown and the width and height as 0,
    // so the three keys are present either way.
    map.Add("screen_orientation",
            NameOf(screen ? screen->CurrentOrientation() : Core::ScreenOrientation::Unknown));
    // Android counts density as a multiple of 160 dpi: a density of 2.75 is sent as 440.
    map.Add("dpi", CSharpUtility::ToStringInvariant(platform::Device::ScreenDensity() * 160, 0, true));
    map.Add("screen_width", text(screen ? int(screen->ScreenSize().x) : 0));
    map.Add("screen_height", text(screen ? int(screen->ScreenSize().y) : 0));
    map.Add("brightness", CSharpUtility::ToStringInvariant(1, 2, true));
    map.Add("storage_main_free", text(data.MainStorageFreeSize));
    map.Add("storage_main_total", text(data.MainStorageTotalSize));
    map.Add("storage_sd_free", text(data.ExtendedStorageFreeSize));
    map.Add("storage_sd_total", text(data.ExtendedStorageTotalSize));

    map.Add("locale", device.Language);
    map.Add("time", Clock::LocalText(Clock::Utc()));
    map.Add("conn_carrier", data.ConnectionCarrierName);
    map.Add("conn_type", NameOfNetwork(platform::Device::Reachability()));
    map.Add("headphones_plugged", data.IsHeadphonesPlugged);
    // Left out when there is no consent manager. The fallback of -1 keeps "not cached" apart from
    // 0, which means outside the GDPR zone.
    if (kConsent)
        map.Add("is_gdpr_zone", kUtility->GetCachedIntValue(Core::Privacy::TcfGdprZoneCacheKey, -1));
    map.Add("engine_version", data.EngineVersion);
    map.Add("sdk_version", Velloran::SDK_VERSION);
    map.Add("volume_music_value", CSharpUtility::ToStringInvariant(Core::SoundUtility::Volume(), 2, true));
    map.Add("volume_music_muted", Core::SoundUtility::IsMuted());
    return map;
}

void UserAnalyticsService::SendUserInfo() {
    platform::RequestDeviceData([](platform::DeviceData data) {
        // Built once per request and inside the callback, since the device data arrives there. The
        // adapters all get this one map and so report the same readings.
        PropertyMap map = Describe(data);
        TellAll<IUserAnalytics>([&](auto& adapter) { adapter.SendUserInfo(map); });
    });
}

void UserAnalyticsService::SendVelloranSdkInitialized(const Core::VelloranInitInfo& info) {
    TellAll<IUserAnalytics>([&](auto& adapter) { adapter.SendVelloranSdkInitialized(info); });
}
void UserAnalyticsService::SendCmpClosed(const Core::ICmpInfo& info) {
    TellAll<IUserAnalytics>([&](auto& adapter) { adapter.SendCmpClosed(info); });
}
void UserAnalyticsService::SendTryShowUpdateCmp(int formNumber) {
    TellAll<IUserAnalytics>([&](auto& adapter) { adapter.SendTryShowUpdateCmp(formNumber); });
}

void UserAnalyticsService::RegisterConversionSource(std::shared_ptr<IConversionSource> source) {
    // Sources are compared by pointer, so the same object is not subscribed and stored twice, but
    // two objects with equal names both count.
    if (std::find(_sources.begin(), _sources.end(), source) != _sources.end()) return;
    source->OnConversionDataReceived.Add(this, &UserAnalyticsService::OnConversion);
    // The vector shares ownership, so a registered source stays alive as long as this service
    // does. The handler is added first because the move leaves the local pointer empty.
    _sources.push_back(std::move(source));
}
// The source gives only its name here; the data goes to the adapters as it came.
void UserAnalyticsService::OnConversion(IConversionSource* source, const PropertyMap& data) {
    TellAll<IConversionAnalytics>(
        [&](auto& adapter) { adapter.SendConversion(source->ServiceName(), data); });
}

// ---- Bases
void AbstractUserAnalytics::SendAppBackground() {
    // Only the moment is noted. The event waits for the return, when the length of the break is
    // known.
    _backgroundTime = Clock::Utc();
}
void AbstractUserAnalytics::SendAppForeground() {
    if (!_backgroundTime) return;  // the game was never in the background
    // The difference of two clock readings, rounded to two decimals: leaving at 100.0 and coming
    // back at 112.346 gives 12.35.
    float seconds = CSharpUtility::RoundToDecimal(Clock::Utc() - *_backgroundTime, 2);
    _analytics.SendEvent("app_fg", {{"time_in_bg", seconds}});
}

std::string AbstractUserAnalytics::GetPrefsKey(const char* saveKey) const {
    // The prefix "Orvento" and the key "FirebaseUserIdHash" give
    // "Velloran.Analytics.Orvento.FirebaseUserIdHash". Adapters with different prefixes therefore
    // don't see each other's saved hashes, and each reports an id on its own account.
    return Format("Velloran.Analytics.{0}.{1}", SaveKeyPrefix(), saveKey);
}
AbstractUserAnalytics::DataStatus AbstractUserAnalytics::CheckDataForChanges(const std::string& userId,
                                                                             const char* saveKey) const {
    std::string key = GetPrefsKey(saveKey);
    if (Core::SaveUtility::IsSaved(key, userId)) return DataStatus::NoChanges;
    // Must be read before SaveHash, or the key would exist by then and a first id would look
    // Changed. With nothing saved, "a" gives New, "a" again gives NoChanges, and "b" then gives
    // Changed.
    bool isNew = !Core::SaveUtility::HashExists(key);
    // Saved before the caller sends its event, so the id counts as reported from here on, whatever
    // becomes of that event.
    Core::SaveUtility::SaveHash(key, userId);
    return isNew ? DataStatus::New : DataStatus::Changed;
}

}  // namespace VelloranSDK::Module::Analytics
