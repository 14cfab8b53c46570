// The Firebase service: what it is told about the player, and what crash reports contain beside the location.
#pragma once
#include "platform/analytics/IFirebase.h"
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/EventOverrides.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {
class UserInfo;
}

namespace VelloranSDK::Module::Firebase {

class FirebaseAnalyticsOverridesSettings
    : public Analytics::AnalyticsConstantsSettings<FirebaseAnalyticsOverridesSettings> {
    ASSET(FirebaseAnalyticsOverridesSettings, eng::Asset)
};

// Networks that report their own impressions to the service: for them, we don't report any.
class FirebaseRevenueFilterSettings : public Core::SettingsScriptable<FirebaseRevenueFilterSettings> {
    ASSET(FirebaseRevenueFilterSettings, eng::Asset)
public:
    bool RevenueFilterEnabledAndroid = false, RevenueFilterEnabledIos = false;
    bool RevenueFilterEnabled() const { return RevenueFilterEnabledAndroid; }
    std::vector<std::string> NetworksToFilter{"AdMob", "Google Ad Manager"};
};

class FirebaseAnalyticsService final : public Analytics::AbstractAnalyticsService {
    BINDABLE(FirebaseAnalyticsService, Analytics::IAnalytics)
    Core::Needed<Analytics::UserInfo> _user;

public:
    FirebaseAnalyticsService() : AbstractAnalyticsService("Firebase") {}
    eng::Event<> OnFirebaseDependenciesReady;
    const char* ClassName() const override { return TypeName; }
    void Initialize(bool isTrackingEnabled) override;
    void RequestAnalyticsInstanceIdAsync(std::function<void(std::string)>);

protected:
    void OnInitialized() override;
    void SendEventToService(const std::string& eventName, const Core::PropertyMap&, bool force) override;

private:
    void OnDependencies(const std::string& status);
};

struct FirebaseUtility {
    // Whether the player allows storing and reading information on the device: the answer to the consent
    // form's first purpose.
    static bool IsStoreAndAccessDeviceInfoAllowed();
    static void UpdateIsStoreAndAccessDeviceInfoAllowed();
    // Adds the error of a failed task to crash reports. False when there is no error, or when the player's
    // answer to the consent form explains it and the task is not critical.
    static bool IsNeedLogException(const platform::IFirebase::TaskResult&, bool isCriticalTask);
};

void ConfigureFirebaseModule();

}  // namespace VelloranSDK::Module::Firebase
