/*
 * Keeps one table of remote values that starts with the defaults and is replaced when the service
 * reports a status. Initialize connects the service's events, fills the data objects and starts
 * the fetch; each status then runs through OnServiceStatus, which renews the table and the data
 * objects before it tells the listeners. Reads look in the table first and ask the service only
 * for keys that it lacks. Locking the cache freezes the table and its status until
 * CheckForUpdates.
 */
#include "sdk/remoteconfig/RemoteConfig.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/abstraction/RemoteConfigSettingsApplier.h"
#include "sdk/core/startup/Guarded.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;

DESCRIBE(RemoteConfigDefaults) {
    FIELDS(Pairs, SettingsPairs);
}
// Pairs come before SettingsPairs and emplace keeps what is there, so for a key in both lists the
// value from Pairs wins. An empty key is logged and left out.
KeyValues RemoteConfigDefaults::GetDefaults() const {
    KeyValues values;
    for (auto* pairs : {&Pairs, &SettingsPairs})
        for (const DefaultPair& pair : *pairs)
            if (pair.Key.empty() || !values.emplace(pair.Key, ConfigValue(pair.Value)).second)
                Velloran::Logger().LogError("remote defaults: the key \"" + pair.Key +
                                            "\" is empty or stands there twice");
    return values;
}
void RemotesCache::SaveCache(RemoteConfigStatus status, KeyValues data) {
    // A locked cache drops the new values and the new status together, so the two still belong to
    // each other.
    if (IsLocked) return;
    // A new table takes the place of the old one, which is never changed in place; whoever holds
    // the old pointer can go on reading it.
    Values = std::make_shared<KeyValues>(std::move(data));
    Status = status;
}

// ---- The start
void VelloranRemoteConfig::Initialize() {
    Core::ServiceLocator& locator = Velloran::ServiceLocator();
    KeyValues defaults = RemoteConfigDefaults::Instance().GetDefaults();
    Cache.SaveCache(RemoteConfigStatus::Defaults, defaults);
    // Must come before the service starts, as a status raised during its start makes UpdateCache
    // go through _data.
    _data = locator.ResolveAll<IRemoteConfigData>();
    if (_service) {
        Velloran::Logger().LogInfo("{0} RemoteConfig service is {1}", _service->RemoteConfigLabel(),
                                   _service->ClassName());
        // The handlers are added before the service's Initialize, so that events raised in there
        // aren't missed.
        _service->StatusChanged.Add(this, &VelloranRemoteConfig::OnServiceStatus);
        _service->ValuesUpdated.Add(this, [this] {
            // Analytics gets the service's own values and not the table, which may be locked.
            if (_analytics)
                _analytics->SendRemotesUpdate(_service->ServiceName(),
                                              ToProperties(_service->GetAllKeyValues()));
        });
        _service->Fetched.Add(this, [this] {
            if (_analytics)
                _analytics->SendRemotesResponse(_service->ServiceName(),
                                                ToProperties(_service->GetAllKeyValues()));
        });
        _service->FetchError.Add(this, &VelloranRemoteConfig::OnFetchError);
        _service->Initialize(defaults);
        if (_analytics) _analytics->SendRemotesRequested(_service->ServiceName());
    } else {
        Velloran::Logger().LogError("there is no service for remote values: the defaults stay");
    }
    // This round doesn't clear _isFirstUpdate, so permanent data can still take the values of the
    // first UpdateCache.
    for (auto& data : _data) {
        data->FillFrom(*this);
        data->UpdateNotify();
    }
    RemoteServiceFetch();
    // Set before the event, so that a handler that calls InvokeOnServiceInitialized is served at
    // once.
    _isServiceInitialized = true;
    ServiceInitialized.Raise();
}

void VelloranRemoteConfig::RemoteServiceFetch() {
    if (_service)
        Core::Guarded(_service->RemoteConfigLabel() + std::string(" Fetch"), [&] { _service->Fetch(); });
}

void VelloranRemoteConfig::CheckForUpdates() {
    if (!_service) return;
    if (_analytics) _analytics->SendRemotesRequested(_service->ServiceName());
    // Unlocked before the fetch, or SaveCache would drop what it brings.
    Cache.IsLocked = false;
    RemoteServiceFetch();
}

// ---- Changes
void VelloranRemoteConfig::OnServiceStatus(RemoteConfigStatus status) {
    Velloran::Logger().LogInfo("{0} React to new Remote service status {1}", _service->RemoteConfigLabel(),
                               NameOf(status));
    // The table and the data objects are renewed first, so that the listeners below read the new
    // values.
    UpdateCache();
    LogAllKeyValues();
    // The exchange lets this event out once, on the first status. Its listeners run before those
    // of StatusChanged and can still subscribe to something that StatusChanged sets off.
    if (!std::exchange(_isFullyInitialized, true)) FullyInitialized.Raise();
    StatusChanged.Raise(status);
}
void VelloranRemoteConfig::OnFetchError(const RemoteConfigError& error) {
    Error.Raise(error);
    if (_analytics) _analytics->SendRemotesResponseError(_service->ServiceName(), error.Log);
}
void VelloranRemoteConfig::UpdateCache() {
    if (!_service) return;
    Cache.SaveCache(_service->Status(), _service->GetAllKeyValues());
    // The appliers run after the table is saved and before the data objects are filled.
    RunAppliers();
    for (auto& data : _data)
        if (_isFirstUpdate || !data->IsPermanent()) {
            data->FillFrom(*this);
            data->UpdateNotify();
        }
    _isFirstUpdate = false;
}
void VelloranRemoteConfig::RunAppliers() const {
    for (auto& applier : Velloran::ServiceLocator().ResolveMany<Core::IRemoteConfigSettingsApplier>())
        Core::Guarded("[RemoteConfigSettingsApplier] ApplyCurrentPlatformOverrides",
                      [&] { applier->ApplyCurrentPlatformOverrides(); });
}

// Splits a long list over several log entries. With 900 characters collected, a value of 100 would
// pass 990, so the text goes out and "part 2" begins. The limit is no hard cap: the key isn't
// counted, and a longer value stays in one piece.
void VelloranRemoteConfig::LogAllKeyValues() const {
    if (!_service || Velloran::Logger().LogLevel() != Core::LogLevel::Info) return;
    constexpr size_t kLongest = 990;
    std::string header =
        Format("{0} Current values for {1} status:", _service->RemoteConfigLabel(), NameOf(Cache.Status));
    std::string text = header;
    int part = 1;
    for (auto& [key, value] : *Cache.Values) {
        text += "\n";
        if (text.size() + value.StringValue().size() > kLongest) {
            Velloran::Logger().LogInfo(text + "\n...");
            text = Format("... {0} part {1}\n", header, ++part);
        }
        text += key + ": " + value.StringValue();
    }
    Velloran::Logger().LogInfo(text);
}

// ---- Reads
const ConfigValue* VelloranRemoteConfig::Find(const std::string& key) const {
    auto found = Cache.Values->find(key);
    return found == Cache.Values->end() ? nullptr : &found->second;
}
static void NoteMissing(const std::string& key, const char* type) {
    Velloran::Logger().LogWarning("{0} {1} was not in {2} type using direct from service", key, "", type);
}
bool VelloranRemoteConfig::GetBool(const std::string& key) const {
    if (auto* value = Find(key)) return value->BoolValue();
    NoteMissing(key, "bool");
    return _service && _service->GetBool(key);
}
float VelloranRemoteConfig::GetFloat(const std::string& key) const {
    if (auto* value = Find(key)) return value->FloatValue();
    NoteMissing(key, "float");
    return _service ? _service->GetFloat(key) : 0;
}
double VelloranRemoteConfig::GetDouble(const std::string& key) const {
    if (auto* value = Find(key)) return value->DoubleValue();
    return _service ? _service->GetDouble(key) : 0;
}
int VelloranRemoteConfig::GetInt(const std::string& key) const {
    if (auto* value = Find(key)) return value->IntValue();
    return _service ? _service->GetInt(key) : 0;
}
int64_t VelloranRemoteConfig::GetLong(const std::string& key) const {
    if (auto* value = Find(key)) return value->LongValue();
    return _service ? _service->GetLong(key) : 0;
}
// GetValue and GetEnum in the header read through here as well. With neither a table entry nor a
// service they convert an empty text, which gives 0, false or the enum's first item.
std::string VelloranRemoteConfig::GetString(const std::string& key) const {
    if (auto* value = Find(key)) return value->StringValue();
    return _service ? _service->GetString(key) : "";
}
std::vector<uint8_t> VelloranRemoteConfig::GetBytes(const std::string& key) const {
    if (auto* value = Find(key)) return value->BytesValue();
    return _service ? _service->GetBytes(key) : std::vector<uint8_t>();
}

}  // namespace VelloranSDK::Module::RemoteConfig
