// The service that fetches remote values. The game's side of it is IRemoteConfig.
#pragma once
#include "platform/web/IRemoteStore.h"
#include "sdk/core/abstraction/IRemoteConfigStatus.h"
#include "sdk/core/abstraction/IValuesGetter.h"
#include "sdk/remoteconfig/ConfigValue.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::RemoteConfigStatus;

enum class ErrorType { FetchFailed, FetchPending, ActivationFailed, Cancelled, Timeout, Other };
struct RemoteConfigError {
    RemoteConfig::ErrorType ErrorType = ErrorType::Other;
    std::string Log;
};

class IRemoteConfigService : public eng::Object, public Core::IValuesGetter {
    BINDABLE(IRemoteConfigService)
public:
    eng::Event<RemoteConfigStatus> StatusChanged;  // also when it stays the same
    eng::Event<> Fetched, ValuesUpdated;
    eng::Event<const RemoteConfigError&> FetchError;

    virtual RemoteConfigStatus Status() const = 0;
    virtual const char* ClassName() const = 0;
    virtual const char* ServiceName() const = 0;
    virtual const char* RemoteConfigLabel() const = 0;  // before each line in the log
    virtual void Initialize(const KeyValues& defaults) = 0;
    virtual void Fetch() = 0;
    virtual void CancelFetch() = 0;
    virtual KeyValues GetAllKeyValues() const = 0;
};

class FirebaseRemoteConfigService final : public IRemoteConfigService {
    BINDABLE(FirebaseRemoteConfigService, IRemoteConfigService)
public:
    static constexpr int RemotesFetchThresholdSeconds = 3;
    RemoteConfigStatus Status() const override { return _status; }
    const char* ClassName() const override { return TypeName; }
    const char* ServiceName() const override { return "FBS"; }
    const char* RemoteConfigLabel() const override { return "[RemoteConfig] [Firebase] "; }
    void Initialize(const KeyValues& defaults) override;
    void Fetch() override;
    void CancelFetch() override;
    KeyValues GetAllKeyValues() const override;

    bool GetBool(const std::string& key) const override { return Find(key).BoolValue(); }
    std::string GetString(const std::string& key) const override { return Find(key).StringValue(); }
    int GetInt(const std::string& key) const override { return int(Find(key).LongValue()); }
    int64_t GetLong(const std::string& key) const override { return Find(key).LongValue(); }
    float GetFloat(const std::string& key) const override { return float(Find(key).DoubleValue()); }
    double GetDouble(const std::string& key) const override { return Find(key).DoubleValue(); }
    std::vector<uint8_t> GetBytes(const std::string& key) const override { return Find(key).BytesValue(); }

private:
    ConfigValue Find(const std::string& key) const;  // an unknown key is logged and gives an empty value
    void OnFetchCompleted();
    void ActivateFetch();
    void OnUpdated(const platform::IRemoteStore::News&);
    void NotifyFetchFailed(ErrorType, std::string log);
    void SetStatus(RemoteConfigStatus);
    RemoteConfigStatus GetActualStatus() const;

    RemoteConfigStatus _status = RemoteConfigStatus::NotInitialized;
    uint64_t _fetch = 0;  // number of the last fetch
    bool _isFetching = false;
    bool _isTracking = false;
};

}  // namespace VelloranSDK::Module::RemoteConfig
