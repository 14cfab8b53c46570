// The native helper for full-screen ads: closes an ad after a set time, and destroys a loaded ad.
#pragma once
#include <map>
#include <set>

#include "platform/ads/IAppLovinMax.h"
#include "sdk/ads/applovin/AppLovinSettings.h"
#include "sdk/core/Needed.h"
#include "sdk/core/abstraction/IRemoteConfigStatus.h"
#include "sdk/core/abstraction/IValuesGetter.h"
#include "sdk/core/abstraction/RemoteConfigSettingsApplier.h"

namespace VelloranSDK::Module::Core {
class IMainThreadDispatcher;
}

namespace VelloranSDK::Module::AppLovin {

class AdNativeWrapper final : public eng::Object {
    BINDABLE(AdNativeWrapper)
    Core::Needed<Core::IRemoteConfigStatus> _remoteStatus;
    Core::Needed<Core::IMainThreadDispatcher> _mainThread;

public:
    AdNativeWrapper();
    eng::Event<const platform::MaxAdInfo&> InterstitialAdAutoClosed, RewardedAdAutoClosed;

    void SendSettingsToNative();  // the current ones
    // Called just before a show. Does nothing when ads of this network must not be closed automatically.
    void PrepareAdCloseTimer(AdType, const std::string& adUnitId, const std::string& networkName);
    platform::AdHelperResult TryDestroyAd(AdType, const std::string& adUnitId);

private:
    void SetAdCloseEnabled(bool);
    void SetCloseTime(AdType, int seconds);
    void SetAllowedAdCloseNetworks(AdType, const std::vector<std::string>&);
    bool IsAllowedAdClose(AdType, std::string networkName) const;
    void OnAdInfoJson(const std::string& json);  // from any thread

    bool _isAdCloseEnabled = false;
    std::map<AdType, int> _closeTimes;
    std::map<AdType, std::set<std::string>> _allowedNetworks;  // in lower case
};

class RemoteConfigApplier final : public Core::RemoteConfigSettingsApplierBase {
protected:
    void ApplyOverrides(const Core::IValuesGetter&) override;
};

}  // namespace VelloranSDK::Module::AppLovin
