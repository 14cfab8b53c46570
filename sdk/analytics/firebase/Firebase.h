// The Firebase service: what it hears of the player, and what crash reports tell beside the place.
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

// Networks that report their own impressions to the service: ours are left out for them.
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
    // Whether the player lets the device keep and read information: his answer to the consent form's first
    // purpose.
    static bool IsStoreAndAccessDeviceInfoAllowed();
    static void UpdateIsStoreAndAccessDeviceInfoAllowed();
    // Tells crash reports of a fault of the service. False when there is none, or when the player's answer to
    // the form explains it and nothing depends on the task.
    static bool IsNeedLogException(const platform::IFirebase::TaskResult&, bool isCriticalTask);
};

void ConfigureFirebaseModule();

}  // namespace VelloranSDK::Module::Firebase
