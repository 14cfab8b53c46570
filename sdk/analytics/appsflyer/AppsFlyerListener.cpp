/*
 * Subscribes to the outside SDK as soon as the component is created and raises its callbacks again
 * as events of the component, to which AppsFlyerEvents connects. Texts and deep links pass
 * unchanged, while receipt validation results go no further than the log.
 */
#include "sdk/analytics/appsflyer/AppsFlyerListener.h"

#include "platform/Service.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::AppsFlyer {

using Core::Velloran;

DESCRIBE(AppsFlyerListener) {}

AppsFlyerListener& AppsFlyerListener::CreateListener() {
    SceneObject& object = World::Create("AppsFlyerListener");
    object.Persistent = true;
    return *object.AddComponent<AppsFlyerListener>();
}

void AppsFlyerListener::OnCreated() {
    auto& outside = platform::Service<platform::IAppsFlyer>::Get();
    auto pass = [this](Event<std::string>& from, Event<std::string>& to) {
        // Capturing the reference binds to the event member itself, not to the parameter of pass,
        // so it still holds after OnCreated has returned, for as long as this component lives.
        from.Add(this, [&to](std::string text) { to.Raise(text); });
    };
    pass(outside.ConversionDataSuccess, ConversionDataSuccess);
    pass(outside.ConversionDataFail, ConversionDataFail);
    pass(outside.InviteLinkGenerated, InviteLinkGenerated);
    pass(outside.InviteLinkGeneratedFailure, InviteLinkGeneratedFailure);
    // The one event that changes its name on the way: an open store link comes out as a cross
    // promo link.
    pass(outside.OpenStoreLinkGenerated, CrossPromoLinkGenerated);
    outside.ReceiptValidationFinished.Add(this, [](std::string result) {
        Velloran::Logger().LogInfo("AppsFlyer: Receipt validation result: " + result);
    });
    outside.ReceiptValidationFailed.Add(this, [](std::string error) {
        Velloran::Logger().LogInfo("AppsFlyer: Receipt validation failed: " + error);
    });
    outside.RequestResponse.Add(this, [this](int code, std::string description) {
        // The outside callback gives only a code and a text, so the service and request names are
        // filled in here.
        RequestResponseReceived.Raise({"AppsFlyer", "Start", code, description});
    });
    outside.DeepLinkReceived.Add(this,
                                 [this](platform::DeepLinkResult link) { DeepLinkReceived.Raise(link); });
}

}  // namespace VelloranSDK::Module::AppsFlyer
