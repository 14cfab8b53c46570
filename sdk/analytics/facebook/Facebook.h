// The Facebook service: it is started and told that the game runs, but gets no events.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Analytics {

// Only the outside SDK reads these ids.
class FacebookSDKSettings : public Core::SettingsScriptable<FacebookSDKSettings> {
    ASSET(FacebookSDKSettings, eng::Asset)
public:
    std::string AppName, AppId, ClientToken;
};

class FacebookAnalyticsService final : public AbstractAnalyticsService {
    BINDABLE(FacebookAnalyticsService, IAnalytics)
public:
    FacebookAnalyticsService() : AbstractAnalyticsService("Facebook") {}
    const char* ClassName() const override { return TypeName; }
    void Initialize(bool isTrackingEnabled) override;
    static void SetFBAdvertiserTracking(bool);
    void SendEvent(const std::string& eventName, const PropertyMap& properties, bool force) override {
        SendEventToService(eventName, properties, force);
    }

protected:
    void SendEventToService(const std::string&, const PropertyMap&, bool) override;
};

void ConfigureFacebookModule();

}  // namespace VelloranSDK::Module::Analytics
