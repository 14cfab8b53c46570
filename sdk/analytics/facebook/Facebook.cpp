/*
 * Starts the Facebook SDK and reports whether that worked. Initialize passes a callback that sets
 * the data processing and tracking options, asks whether the SDK is up, and ends in one status
 * report, Success or Failed. Events are refused with a logged error. The installer at the end is
 * tied to the IsFacebookEnabled setting.
 */
#include "sdk/analytics/facebook/Facebook.h"

#include "platform/Service.h"
#include "platform/analytics/IFacebook.h"
#include "sdk/analytics/AnalyticsInstaller.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;
using Outside = platform::Service<platform::IFacebook>;

DESCRIBE(FacebookSDKSettings) {
    FIELDS(AppName, AppId, ClientToken);
}

void FacebookAnalyticsService::Initialize(bool isTrackingEnabled) {
    AbstractAnalyticsService::Initialize(isTrackingEnabled);
    Velloran::Logger().LogInfo("Initialize Facebook");
    Ref<FacebookAnalyticsService> self = this;
    Outside::Get().Init([self, isTrackingEnabled] {
        // The service may be gone by the time the callback runs; then nothing is set or reported.
        if (!self) return;
        Velloran::Logger().LogInfo("Enable Facebook Core LDU");
        // These options and the tracking flags come before ActivateApp, so the activation already
        // falls under them.
        Outside::Get().SetDataProcessingOptions({"LDU"}, 0, 0);
        SetFBAdvertiserTracking(isTrackingEnabled);
        if (Outside::Get().IsInitialized()) {
            Outside::Get().ActivateApp();
            self->InvokeOnServiceInitialized(Core::InitializationStatus::Success);
        } else {
            Velloran::Logger().LogError("Facebook SDK is not initialized");
            self->InvokeOnServiceInitialized(Core::InitializationStatus::Failed);
        }
    });
}
// One answer drives both switches. It is static, so the answer can be passed on without a service
// object.
void FacebookAnalyticsService::SetFBAdvertiserTracking(bool value) {
    Outside::Get().SetAdvertiserTrackingEnabled(value);
    Outside::Get().SetAdvertiserIDCollectionEnabled(value);
}
void FacebookAnalyticsService::SendEventToService(const std::string&, const PropertyMap&, bool) {
    Velloran::Logger().LogError("Facebook Analytics event sending not supported");
}

namespace {
class FacebookInstaller final : public AbstractAnalyticsInstaller<FacebookAnalyticsService> {
public:
    FacebookInstaller() : AbstractAnalyticsInstaller(&AnalyticsSettings::IsFacebookEnabled) {}
    const char* Name() const override { return "FacebookInstaller"; }
};
}  // namespace

void ConfigureFacebookModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<FacebookInstaller>());
}

}  // namespace VelloranSDK::Module::Analytics
