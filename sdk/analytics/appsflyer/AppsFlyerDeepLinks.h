// Links that the attribution service resolved: the one behind the install, the one that started the game, and
// the last one that came while it ran.
#pragma once
#include "platform/analytics/IAppsFlyer.h"
#include "sdk/analytics/IAnalytics.h"
#include "sdk/analytics/areas/DeepLinkAnalytics.h"
#include "sdk/core/Needed.h"
#include "sdk/core/deeplinks/DeepLinkService.h"

namespace VelloranSDK::Module::Core {
class IAttService;
}

namespace VelloranSDK::Module::AppsFlyer {

class AppsFlyerDeepLinkData final : public Core::MutableDeepLinkData {
public:
    explicit AppsFlyerDeepLinkData(Core::DeepLinkType type)
        : MutableDeepLinkData(type), IsCanBeUpdated(type != Core::DeepLinkType::Foreground) {}
    bool IsCanBeUpdated;
    std::optional<std::string> DeepLinkValue() const {
        return TryGetTypedValue<std::string>("deep_link_value");
    }
    // Parts of the link as the service reports them, or else as they are in its address.
    std::optional<std::string> TryGetLink() const { return TryGetTypedValue<std::string>("link"); }
    std::optional<std::string> TryGetScheme() const;
    std::optional<std::string> TryGetHost() const;
    std::optional<std::string> TryGetPath() const;
    void InvokeUpdated() {
        if (IsCanBeUpdated) Updated.Raise();
    }
    std::string ToJsonString() const;
    // False, with a line in the log, when it can't be read.
    bool TrySetParametersFromJsonString(const std::string& json);

private:
    std::optional<std::string> TryGetPart(const char* key, std::string Core::PlatformDeepLinkData::*) const;
};

class AppsFlyerDeepLinkService final : public Core::AbstractDeepLinkService<AppsFlyerDeepLinkData> {
    BINDABLE(AppsFlyerDeepLinkService)
    Core::Needed<Core::IAttService> _tracking;
    Core::Needed<Core::PlatformDeepLinkService> _system;
    Core::Needed<Analytics::IDeepLinkAnalyticsService> _analytics;

public:
    AppsFlyerDeepLinkService() : AbstractDeepLinkService(nullptr, "AppsFlyerDeepLinkService") {}
    void Initialise();
    AppsFlyerDeepLinkData& InstallDeepLinkData() { return _install; }
    AppsFlyerDeepLinkData* GetDeepLinkData(Core::DeepLinkType) override;

protected:
    void OnDeepLinkDataActivated(AppsFlyerDeepLinkData&) override;
    void OnDeepLinkDataUpdated(AppsFlyerDeepLinkData&) override;

private:
    void LoadInstallData();
    void CacheInstallData();
    void OnConversionData(const Core::PropertyMap&);
    void OnDeepLinkReceived(platform::DeepLinkResult);
    AppsFlyerDeepLinkData& RecordOfDirectLink(const Core::PropertyMap&);
    void ActivateDeepLink(AppsFlyerDeepLinkData&, const Core::PropertyMap&, bool updateAllowed, bool report);
    void SendAnalyticsEvent(AppsFlyerDeepLinkData&);
    AppsFlyerDeepLinkData _install{Core::DeepLinkType::Install};
};

}  // namespace VelloranSDK::Module::AppsFlyer
