#include "sdk/remoteconfig/RemoteConfigService.h"

#include <cmath>

#include "engine/core/time/Clock.h"
#include "platform/Service.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/remoteconfig/FirebaseRemoteConfigSettings.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;
using Store = platform::Service<platform::IRemoteStore>;
using Fetches = platform::IRemoteStore::FetchStatuses;

void FirebaseRemoteConfigService::SetStatus(RemoteConfigStatus status) {
    Velloran::Logger().LogInfo("{0} new remote service status: {1}, old: {2}", RemoteConfigLabel(),
                               NameOf(status), NameOf(_status));
    _status = status;
    StatusChanged.Raise(status);
}

void FirebaseRemoteConfigService::Initialize(const KeyValues& defaults) {
    platform::IRemoteStore::Table table;
    for (auto& [key, value] : defaults) table.emplace_back(key, value.StringValue());
    Store::Get().SetDefaults(std::move(table));
}

// ---- Fetching
static double Expiration() {
    bool hasSettings = FirebaseRemoteConfigSettings::DoesInstanceExist();
    return hasSettings ? FirebaseRemoteConfigSettings::Instance().ExpirationTimeInSeconds : 0;
}
void FirebaseRemoteConfigService::Fetch() {
    Ref<FirebaseRemoteConfigService> self = this;
    uint64_t number = ++_fetch;
    _isFetching = true;
    Store::Get().Fetch(Expiration(), [self, number] {
        if (self && self->_fetch == number && std::exchange(self->_isFetching, false))
            self->OnFetchCompleted();
    });
}
void FirebaseRemoteConfigService::CancelFetch() {
    Velloran::Logger().LogInfo("[RemoteConfig] actual status on cancel {0}", NameOf(GetActualStatus()));
    if (std::exchange(_isFetching, false))
        NotifyFetchFailed(ErrorType::Cancelled, "Fetch was manually cancelled");
}

void FirebaseRemoteConfigService::OnFetchCompleted() {
    std::string reason = Store::Get().LastFailureReason(), label = RemoteConfigLabel();
    switch (Store::Get().LastFetchStatus()) {
        case Fetches::Success:
            Velloran::Logger().LogInfo(label + "Fetch is completed");
            return ActivateFetch();
        case Fetches::Pending:
            return NotifyFetchFailed(
                ErrorType::FetchPending,
                Format("{0} Fetch still in pending, last failure reason: {1}", label, reason));
        case Fetches::Failure:
            return NotifyFetchFailed(ErrorType::FetchFailed,
                                     Format("{0} Fetch failed with reason: {1}", label, reason));
    }
}

void FirebaseRemoteConfigService::ActivateFetch() {
    Ref<FirebaseRemoteConfigService> self = this;
    Store::Get().Activate([self](bool good) {
        if (!self) return;
        if (!good)
            return self->NotifyFetchFailed(
                ErrorType::ActivationFailed,
                Format("{0} activation failed: Faulted {1}", self->RemoteConfigLabel(),
                       Store::Get().LastFailureReason()));
        Velloran::Logger().LogInfo([&] {
            double time = Store::Get().FetchTime();
            return Format("{0}Remote data loaded and ready for use. Last fetch time {1}. Will expire at {2}",
                          self->RemoteConfigLabel(), Clock::LocalText(time),
                          Clock::LocalText(time + Expiration()));
        });
        if (FirebaseRemoteConfigSettings::Instance().IsRuntimeUpdateSupported &&
            !std::exchange(self->_isTracking, true))
            Store::Get().ConfigUpdated.Add(self.Get(), &FirebaseRemoteConfigService::OnUpdated);
        self->SetStatus(self->GetActualStatus());
        self->Fetched.Raise();
    });
}
void FirebaseRemoteConfigService::NotifyFetchFailed(ErrorType type, std::string log) {
    SetStatus(GetActualStatus());
    FetchError.Raise({type, std::move(log)});
}

void FirebaseRemoteConfigService::OnUpdated(const platform::IRemoteStore::News& news) {
    if (!news.Error.empty())
        return Velloran::Logger().LogInfo("{0}Error occurred while listening: {1}", RemoteConfigLabel(),
                                          news.Error);
    std::string all;
    for (const std::string& key : news.Keys) all += (all.empty() ? "" : ", ") + key;
    Velloran::Logger().LogInfo("{0}Updated keys: {1}", RemoteConfigLabel(), all);
    if (_status == RemoteConfigStatus::NotInitialized) return;
    ActivateFetch();
    SetStatus(RemoteConfigStatus::Remotes);
    ValuesUpdated.Raise();
    Velloran::Logger().LogInfo("{0}Remote updated values: {1}", RemoteConfigLabel(),
                               Core::JsonUtility::Serialize(ToProperties(GetAllKeyValues())));
}

// Compared in UTC: the hour that clocks repeat in autumn must not make old values look new.
RemoteConfigStatus FirebaseRemoteConfigService::GetActualStatus() const {
    double time = Store::Get().FetchTime();
    double seconds = std::floor(Clock::Since(time));
    Fetches fetch = Store::Get().LastFetchStatus();
    Velloran::Logger().LogInfo("{0} Last fetch status {1} {2} {3}, time since last fetch {4}, has keys ? {5}",
                               RemoteConfigLabel(), NameOf(fetch), Clock::LocalText(time),
                               Store::Get().LastFailureReason(), seconds, !Store::Get().AllValues().empty());
    if (seconds <= RemotesFetchThresholdSeconds && fetch == Fetches::Success)
        return RemoteConfigStatus::Remotes;
    return time == 0 ? RemoteConfigStatus::Defaults : RemoteConfigStatus::Cached;
}

// ---- Values
KeyValues FirebaseRemoteConfigService::GetAllKeyValues() const {
    KeyValues values;
    for (auto& [key, value] : Store::Get().AllValues()) values.emplace(key, ConfigValue(value));
    return values;
}
ConfigValue FirebaseRemoteConfigService::Find(const std::string& key) const {
    for (auto& [known, value] : Store::Get().AllValues())
        if (known == key) return ConfigValue(value);
    Velloran::Logger().LogWarning("{0} Has no data for {1}, return type default value", RemoteConfigLabel(),
                                  key);
    return {};
}

}  // namespace VelloranSDK::Module::RemoteConfig
