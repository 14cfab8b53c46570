// Remote values for the game and the SDK: the defaults first, then what an earlier run fetched or the server
// sends now.
//     config->StatusChanged.Add(this, &X::OnRemotes);      // after each change
//     config->GetLong("InterConfigIndex")
#pragma once
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/analytics/areas/RemoteConfigAnalytics.h"
#include "sdk/core/Needed.h"
#include "sdk/core/settings/SettingsScriptable.h"
#include "sdk/remoteconfig/RemoteConfigService.h"
#include "sdk/remoteconfig/RemoteData.h"

namespace VelloranSDK::Module::RemoteConfig {

struct DefaultPair {
    std::string Key, Value;
};
RECORD(DefaultPair, Key, Value)
class RemoteConfigDefaults : public Core::SettingsScriptable<RemoteConfigDefaults> {
    ASSET(RemoteConfigDefaults, eng::Asset)
public:
    std::vector<DefaultPair> Pairs, SettingsPairs;
    KeyValues GetDefaults() const;  // the first value of a duplicate key counts
};

// The table that all reads use. It doesn't change while it is locked.
struct RemotesCache {
    RemoteConfigStatus Status = RemoteConfigStatus::NotInitialized;
    bool IsLocked = false;
    std::shared_ptr<const KeyValues> Values = std::make_shared<KeyValues>();
    void SaveCache(RemoteConfigStatus, KeyValues);
};

class IRemoteConfig : public eng::Object, public Core::IValuesGetter, public Core::IRemoteConfigStatus {
    BINDABLE(IRemoteConfig, Core::IValuesGetter, Core::IRemoteConfigStatus)
public:
    eng::Event<> ServiceInitialized;
    eng::Event<> FullyInitialized;  // the first fetch has ended, well or not
    eng::Event<const RemoteConfigError&> Error;
    RemotesCache Cache;

    virtual bool IsServiceInitialized() const = 0;
    virtual bool IsFullyInitialized() const = 0;
    virtual void Initialize() = 0;
    virtual void StopFetch() = 0;
    virtual void LockStatus() = 0;
    virtual void UpdateCache() = 0;
    virtual void CheckForUpdates() = 0;
    virtual void LogAllKeyValues() const = 0;
    template <class T>
    T GetValue(const std::string& key) const {
        return ConfigValue(GetString(key)).As<T>();
    }
    template <class T>
    T GetEnum(const std::string& key) const {
        return GetValue<T>(key);
    }
    // Calls back at once when the service is already initialized.
    void InvokeOnServiceInitialized(eng::Object* owner, std::function<void()> action) {
        if (IsServiceInitialized()) action();
        else ServiceInitialized.Add(owner, std::move(action));
    }
    void InvokeOnFullyInitialized(eng::Object* owner, std::function<void()> action) {
        if (IsFullyInitialized()) action();
        else FullyInitialized.Add(owner, std::move(action));
    }
};

class VelloranRemoteConfig final : public IRemoteConfig {
    BINDABLE(VelloranRemoteConfig, IRemoteConfig)
    Core::Needed<IRemoteConfigService> _service;  // can be read before the first start, too
    Core::Needed<Analytics::IRemoteConfigAnalyticsService> _analytics;

public:
    RemoteConfigStatus Status() const override { return Cache.Status; }
    bool IsServiceInitialized() const override { return _isServiceInitialized; }
    bool IsFullyInitialized() const override { return _isFullyInitialized; }
    void Initialize() override;
    void StopFetch() override {
        if (_service) _service->CancelFetch();
    }
    void LockStatus() override { Cache.IsLocked = true; }
    void UpdateCache() override;
    void CheckForUpdates() override;
    void LogAllKeyValues() const override;

    bool GetBool(const std::string& key) const override;
    std::string GetString(const std::string& key) const override;
    int GetInt(const std::string& key) const override;
    int64_t GetLong(const std::string& key) const override;
    float GetFloat(const std::string& key) const override;
    double GetDouble(const std::string& key) const override;
    std::vector<uint8_t> GetBytes(const std::string& key) const override;

private:
    const ConfigValue* Find(const std::string& key) const;
    void OnServiceStatus(RemoteConfigStatus);
    void OnFetchError(const RemoteConfigError&);
    void RemoteServiceFetch();
    void RunAppliers() const;

    std::vector<std::shared_ptr<IRemoteConfigData>> _data;
    bool _isFirstUpdate = true, _isServiceInitialized = false, _isFullyInitialized = false;
};

}  // namespace VelloranSDK::Module::RemoteConfig
