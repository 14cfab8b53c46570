// What the attribution service reports, for the SDK's modules and the game.
#pragma once
#include "platform/analytics/IAppsFlyer.h"
#include "sdk/core/deeplinks/DeepLinkData.h"

namespace VelloranSDK::Module::AppsFlyer {

class AppsFlyerDeepLinkData;
class AppsFlyerDeepLinkService;
class AppsFlyerListener;

class AppsFlyerEvents {
public:
    // Raised once; handlers that are added later are never called.
    static eng::Event<>& SdkInitCalled();
    static eng::Event<>& SdkStartCalled();

    static inline eng::Event<std::string> InviteLinkGenerated, InviteLinkGeneratedFailure,
        CrossPromoLinkGenerated, ConversionDataFail;
    static inline eng::Event<const Core::PropertyMap&> ConversionDataSuccess;
    static inline eng::Event<platform::DeepLinkResult> DeepLinkReceived;
    static inline eng::Event<AppsFlyerDeepLinkData*> DeepLinkActivated, DeepLinkUpdated;

    static void SetAppsFlyerListener(AppsFlyerListener*);
    static void SetDeepLinkService(AppsFlyerDeepLinkService*);
    // Null, with an error in the log, when there is none.
    static AppsFlyerDeepLinkData* GetDeepLinkData(Core::DeepLinkType);
    static void InvokeInitCalled();
    static void InvokeStartCalled();

private:
    static void OnConversionData(std::string json);
    static void OnDeepLink(platform::DeepLinkResult);
    static void OnLink(const char* kind, const eng::Event<std::string>&, const std::string& link);
};

}  // namespace VelloranSDK::Module::AppsFlyer
