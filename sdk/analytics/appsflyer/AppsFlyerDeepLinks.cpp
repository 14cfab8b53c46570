/*
 * Turns AppsFlyer's callbacks into deep link records. A direct link fills the startup or
 * foreground record, while a deferred link or the conversion data fills the install record, which
 * is cached and loaded again at the next launch. All of them end in ActivateDeepLink, which stores
 * the data, may report it, and marks the record activated or updated; the handlers then cache the
 * install and raise AppsFlyerEvents. IsCanBeUpdated links the two sources of the install: it tells
 * whether conversion data may still refine it.
 */
#include "sdk/analytics/appsflyer/AppsFlyerDeepLinks.h"

#include "engine/core/text/Text.h"
#include "engine/storage/Preferences.h"
#include "sdk/analytics/appsflyer/AppsFlyerEvents.h"
#include "sdk/core/abstraction/IAttService.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/SaveUtility.h"

namespace VelloranSDK::Module::AppsFlyer {

using Core::JsonUtility;
using Core::PropertyMap;
using Core::SaveUtility;
using Core::Velloran;

// Lives in the players' preferences, so a new name would lose the cached install link.
static constexpr const char* CACHED_INSTALL_DATA_KEY = "VLSDK_APPSFLYER_DEEPLINK_INSTALL";
// With a new name here, an install already reported could be sent once more.
static constexpr const char* CACHED_SENT_INSTALL_DATA_HASH_KEY = "VLSDK_APPSFLYER_SENT_INSTALL_HASH";

// ---- Records
std::optional<std::string> AppsFlyerDeepLinkData::TryGetPart(
    const char* key, std::string Core::PlatformDeepLinkData::*part) const {
    // A part that AppsFlyer names itself wins; otherwise it is cut from the link's address. An
    // address without a scheme counts as unreadable, so it yields no host or path either.
    if (auto told = TryGetTypedValue<std::string>(key)) return told;
    Core::PlatformDeepLinkData address(Type);
    address.SetUrl(TryGetLink().value_or(""));
    return address.Scheme.empty() ? std::nullopt : std::optional(address.*part);
}
std::optional<std::string> AppsFlyerDeepLinkData::TryGetScheme() const {
    return TryGetPart("scheme", &Core::PlatformDeepLinkData::Scheme);
}
std::optional<std::string> AppsFlyerDeepLinkData::TryGetHost() const {
    return TryGetPart("host", &Core::PlatformDeepLinkData::Host);
}
std::optional<std::string> AppsFlyerDeepLinkData::TryGetPath() const {
    return TryGetPart("path", &Core::PlatformDeepLinkData::Path);
}

std::string AppsFlyerDeepLinkData::ToJsonString() const {
    // The flag is kept with the data, so the next launch knows whether the install may still be
    // refined. SendAnalyticsEvent hashes this same text, so a change of the flag alone makes it
    // differ.
    return JsonUtility::Serialize(PropertyMap{{"IsCanBeUpdated", IsCanBeUpdated}, {"Data", Data()}});
}
bool AppsFlyerDeepLinkData::TrySetParametersFromJsonString(const std::string& json) {
    if (IsBlank(json)) {
        Velloran::Logger().LogError("Provided null instead of json for parsing AppsFlyerDeepLinkData");
        return false;
    }
    auto read = JsonUtility::Deserialize(json);
    auto* map = read ? read->As<PropertyMap>() : nullptr;
    if (!map) {
        Velloran::Logger().LogError("Failed to parse AppsFlyerDeepLinkData");
        return false;
    }
    auto *updatable = map->Find("IsCanBeUpdated"), *data = map->Find("Data");
    // Both entries are checked before either is assigned, so a failed read leaves the record as it
    // was.
    if (!updatable || !updatable->As<bool>() || !data || !data->As<PropertyMap>()) return false;
    IsCanBeUpdated = *updatable->As<bool>();
    SetData(*data->As<PropertyMap>());
    return true;
}

// ---- The service
void AppsFlyerDeepLinkService::Initialise() {
    AbstractDeepLinkService::Initialise();
    // Has to come before LoadInstallData, which may activate this record.
    Listen(_install);
    AppsFlyerEvents::DeepLinkReceived.Add(this, &AppsFlyerDeepLinkService::OnDeepLinkReceived);
    AppsFlyerEvents::ConversionDataSuccess.Add(this, &AppsFlyerDeepLinkService::OnConversionData);
    // Last, because a cached link is activated at once and the handlers must be ready for it.
    LoadInstallData();
}
AppsFlyerDeepLinkData* AppsFlyerDeepLinkService::GetDeepLinkData(Core::DeepLinkType type) {
    return type == Core::DeepLinkType::Install ? &_install : AbstractDeepLinkService::GetDeepLinkData(type);
}

void AppsFlyerDeepLinkService::LoadInstallData() {
    if (!Preferences::Has(CACHED_INSTALL_DATA_KEY)) return Note("No cached install deep link data found.");
    if (!_install.TrySetParametersFromJsonString(Preferences::GetText(CACHED_INSTALL_DATA_KEY))) return;
    if (_install.Data().Empty()) return;
    Note("Install deep link data loaded from cache.");
    // Called directly and not through ActivateDeepLink, so a link from the cache is announced to
    // the game but not reported to analytics again.
    _install.InvokeActivated();
}
void AppsFlyerDeepLinkService::CacheInstallData() {
    std::string json = _install.ToJsonString(), stored = Preferences::GetText(CACHED_INSTALL_DATA_KEY);
    // A record just loaded from the cache passes here too; equal text spares the write.
    if (!stored.empty() && stored == json) return;
    Preferences::SetText(CACHED_INSTALL_DATA_KEY, json);
    Note("Install deep link data cached: " + json);
}

void AppsFlyerDeepLinkService::OnDeepLinkDataActivated(AppsFlyerDeepLinkData& data) {
    // The install is recognised by its address in memory, so the handlers must be given the record
    // itself and not a copy.
    if (&data == &_install) CacheInstallData();
    AbstractDeepLinkService::OnDeepLinkDataActivated(data);
    AppsFlyerEvents::DeepLinkActivated.Raise(&data);
}
void AppsFlyerDeepLinkService::OnDeepLinkDataUpdated(AppsFlyerDeepLinkData& data) {
    if (&data == &_install) {
        // Must be cleared before caching, or the stored text would allow another update at the
        // next launch.
        _install.IsCanBeUpdated = false;
        CacheInstallData();
    }
    AbstractDeepLinkService::OnDeepLinkDataUpdated(data);
    AppsFlyerEvents::DeepLinkUpdated.Raise(&data);
}

// The install's data comes at every launch, but refines the link at most once.
void AppsFlyerDeepLinkService::OnConversionData(const PropertyMap& conversion) {
    if (!_install.IsCanBeUpdated) return;
    auto value = Core::TypedValue<std::string>(conversion, "deep_link_value");
    if (!value || IsBlank(*value)) {
        // Without a link value there is nothing to refine with. The flag is cleared and cached, so
        // later launches don't try again.
        _install.IsCanBeUpdated = false;
        return CacheInstallData();
    }
    PropertyMap data;
    for (auto& [key, entry] : conversion) {
        std::string name = ToLower(key);
        // Leaves out the device's ids and the flag that differs between launches, so they reach
        // neither the cache nor the report.
        if (name != "idfa" && name != "advertising_id" && name != "is_first_launch") data.Add(key, entry);
    }
    // If a deferred link has already activated the install, this is an update, and
    // OnDeepLinkDataUpdated clears the flag. If not, the flag is false at once and the data
    // activates the record. Both ways it ends false, so conversion data is ignored from then on
    // unless a deferred link sets the flag again.
    _install.IsCanBeUpdated = _install.IsActivated();
    ActivateDeepLink(_install, data, true, true);
}

void AppsFlyerDeepLinkService::OnDeepLinkReceived(platform::DeepLinkResult link) {
    // Indexed by the status, so the names must stand in the order of the enum's values.
    static constexpr const char* kStatuses[] = {"FOUND", "NOT_FOUND", "ERROR"};
    Note(std::string("OnDeepLinkReceived with status: ") + kStatuses[int(link.Status)]);
    if (link.Status == platform::DeepLinkStatus::NotFound) return Note("Deferred deep link not found.");
    if (link.Status == platform::DeepLinkStatus::Error)
        return Note(std::string("Error while receiving deep link data: ") + platform::NameOf(link.Error));
    auto read = JsonUtility::Deserialize(link.Json);
    // Unreadable JSON becomes an empty map, which then stops at the missing deep_link_value.
    PropertyMap data = read && read->As<PropertyMap>() ? *read->As<PropertyMap>() : PropertyMap();
    auto value = Core::TypedValue<std::string>(data, "deep_link_value");
    if (!value || IsBlank(*value)) return Note("No deep link value found. Skipping callback.");
    Note(std::string("Is deep link deferred: ") + (link.IsDeferred ? "True" : "False"));

    auto* clickValue = data.Find("click_event");
    if (auto* click = clickValue ? clickValue->As<PropertyMap>() : nullptr) {
        // Copied first, because Remove destroys the nested map that `click` points to.
        PropertyMap inner = *click;
        data.Remove("click_event");
        data.Merge(inner, true);
    }
    // A direct link is reported at once and never treated as an update.
    if (!link.IsDeferred) return ActivateDeepLink(RecordOfDirectLink(data), data, false, true);
    auto tracking = _tracking.Get();
    // If tracking is allowed, or no tracking service is bound, the flag is true: the report is
    // held back and left to OnConversionData, which has fuller data. If tracking is refused, the
    // flag is false: the link is reported now and conversion data won't change it.
    _install.IsCanBeUpdated = !tracking || tracking->IsTrackingEnabled();
    ActivateDeepLink(_install, data, false, !_install.IsCanBeUpdated);
}

// The link that started the game is recognised by its address; any other link came while the game ran.
AppsFlyerDeepLinkData& AppsFlyerDeepLinkService::RecordOfDirectLink(const PropertyMap& data) {
    auto system = _system.Get();
    auto address = Core::TypedValue<std::string>(data, "link");
    // The startup record is filled once; after that each direct link is a foreground one. The same
    // goes when the system knows of no starting link or the data has no address.
    if (_startup.IsActivated() || !system || !system->StartupDeepLinkData().IsActivated() || !address)
        return _foreground;
    Core::PlatformDeepLinkData link(Core::DeepLinkType::Startup);
    link.SetUrl(*address);
    auto& start = system->StartupDeepLinkData();
    // Scheme and host must match exactly, the path without regard to case, so "/Sale" and "/sale"
    // are the same. An address that gave no scheme matches nothing.
    bool isSame = !link.Scheme.empty() && link.Scheme == start.Scheme && link.Host == start.Host &&
                  ToLower(link.Path) == ToLower(start.Path);
    return isSame ? _startup : _foreground;
}

void AppsFlyerDeepLinkService::ActivateDeepLink(AppsFlyerDeepLinkData& record, const PropertyMap& data,
                                                bool updateAllowed, bool report) {
    if (data.Empty()) return;
    // Comes first, since both the report and the handlers read the data from the record.
    record.SetAndSortData(data);
    if (report) SendAnalyticsEvent(record);
    // Conversion data alone allows an update. A second deferred link therefore activates the
    // install anew, even if it was active before.
    if (updateAllowed && record.IsActivated() && record.IsCanBeUpdated) record.InvokeUpdated();
    else record.InvokeActivated();
}

void AppsFlyerDeepLinkService::SendAnalyticsEvent(AppsFlyerDeepLinkData& record) {
    if (record.Data().Empty()) return;
    bool isInstall = &record == &_install;
    std::string json = record.ToJsonString();
    // The same install content is reported once, also across launches; startup and foreground
    // links are reported each time.
    if (isInstall && SaveUtility::IsSaved(CACHED_SENT_INSTALL_DATA_HASH_KEY, json)) return;
    // A copy, so that deep_link_type goes out with the event but doesn't get into the record or
    // its cached text.
    PropertyMap properties = record.Data();
    properties.Set("deep_link_type", NameOf(record.Type));
    if (auto analytics = _analytics.Get()) analytics->SendDeepLinkReceived("AppsFlyer", properties);
    if (isInstall) SaveUtility::SaveHash(CACHED_SENT_INSTALL_DATA_HASH_KEY, json);
}

}  // namespace VelloranSDK::Module::AppsFlyer
