// The AppMetrica service, and the game's events that it gets.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Analytics {

class AppMetricaSettings : public Core::SettingsScriptable<AppMetricaSettings> {
    ASSET(AppMetricaSettings, eng::Asset)
public:
    std::string ApiKey;
    bool IsAdRevenueSendingEnabled = false;
    // The field has the same name as its type, so the type needs its Analytics:: prefix: inside
    // the class the bare name means the field.
    Analytics::PurchaseEventsMask PurchaseEventsMask = Analytics::PurchaseEventsMask(7);
};

class AppMetricaAnalyticsService final : public AbstractAnalyticsService {
    BINDABLE(AppMetricaAnalyticsService, IAnalytics)
public:
    AppMetricaAnalyticsService() : AbstractAnalyticsService("AppMetrica") {}
    const char* ClassName() const override { return TypeName; }
    void Initialize(bool isTrackingEnabled) override;
    // Sends everything in the buffer, including events that were reported earlier without `force`.
    static void ForceSendEvents();

protected:
    // With `force` the buffer is emptied right after the report.
    void SendEventToService(const std::string& eventName, const PropertyMap&, bool force) override;
};

// Call it once, since each call makes and adds a new installer.
void ConfigureAppMetricaModule();

}  // namespace VelloranSDK::Module::Analytics
