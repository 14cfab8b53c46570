// Receives the outside SDK's callbacks. It is on an object of its own that outlives scenes.
#pragma once
#include "platform/analytics/IAppsFlyer.h"
#include "sdk/analytics/areas/ServiceResponseAnalytics.h"

namespace VelloranSDK::Module::AppsFlyer {

class AppsFlyerListener final : public eng::Component {
    COMPONENT(AppsFlyerListener, eng::Component)
public:
    static AppsFlyerListener& CreateListener();

    eng::Event<std::string> InviteLinkGenerated, InviteLinkGeneratedFailure, ConversionDataSuccess,
        ConversionDataFail, CrossPromoLinkGenerated;
    eng::Event<platform::DeepLinkResult> DeepLinkReceived;
    eng::Event<Analytics::ServiceResponseData> RequestResponseReceived;

    void OnCreated() override;
};

}  // namespace VelloranSDK::Module::AppsFlyer
