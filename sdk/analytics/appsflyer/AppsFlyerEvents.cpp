/*
 * Passes what the attribution listener reports on to static events that the SDK's modules and the
 * game can subscribe to. SetAppsFlyerListener hooks a listener once; from then on links go through
 * OnLink, conversion JSON through OnConversionData and deep links through OnDeepLink, which filter
 * or parse, log and raise again. The listener and the deep link service are shared through gHub,
 * so GetDeepLinkData has nothing to return until SetDeepLinkService has been called.
 */
#include "sdk/analytics/appsflyer/AppsFlyerEvents.h"

#include "engine/core/text/Text.h"
#include "sdk/analytics/appsflyer/AppsFlyerDeepLinks.h"
#include "sdk/analytics/appsflyer/AppsFlyerListener.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/utility/JsonUtility.h"

namespace VelloranSDK::Module::AppsFlyer {

using Core::Velloran;

static void LogInfo(const std::string& line) {
    Velloran::Logger().LogInfo(line);
}

// Once Listener is set, later ones are refused. Links is overwritten by each SetDeepLinkService
// call, even with null.
struct HubState {
    Ref<AppsFlyerListener> Listener;
    Ref<AppsFlyerDeepLinkService> Links;
};
static PerRun<HubState> gHub;

// The local static is built at the first call, so handlers can be added even while other files'
// statics are being initialised.
Event<>& AppsFlyerEvents::SdkInitCalled() {
    static Event<> called;
    return called;
}
Event<>& AppsFlyerEvents::SdkStartCalled() {
    static Event<> called;
    return called;
}
void AppsFlyerEvents::InvokeInitCalled() {
    SdkInitCalled().Raise();
    // Dropping the handlers after the raise means that a second call can't run them again.
    SdkInitCalled().Clear();
}
void AppsFlyerEvents::InvokeStartCalled() {
    SdkStartCalled().Raise();
    SdkStartCalled().Clear();
}

void AppsFlyerEvents::SetDeepLinkService(AppsFlyerDeepLinkService* service) {
    gHub->Links = service;
}
void AppsFlyerEvents::SetAppsFlyerListener(AppsFlyerListener* listener) {
    if (!listener) return Velloran::Logger().LogError("AppsFlyerEvents: AppsFlyerListener cannot be null");
    // Checked before any handler is added, so a refused listener is not left half connected.
    if (gHub->Listener)
        return Velloran::Logger().LogWarning(
            "AppsFlyerEvents: AppsFlyerListener is already set. Setting ignored");
    gHub->Listener = listener;
    listener->InviteLinkGenerated.Add(listener,
                                      [](std::string link) { OnLink("Invite", InviteLinkGenerated, link); });
    listener->InviteLinkGeneratedFailure.Add(listener, [](std::string error) {
        LogInfo("AppsFlyerEvents: Invite link generation failed: " + error);
        InviteLinkGeneratedFailure.Raise(error);
    });
    listener->ConversionDataSuccess.Add(listener, [](std::string json) { OnConversionData(json); });
    listener->ConversionDataFail.Add(listener, [](std::string error) {
        LogInfo("AppsFlyerEvents: Conversion data error: " + error);
        ConversionDataFail.Raise(error);
    });
    listener->CrossPromoLinkGenerated.Add(
        listener, [](std::string link) { OnLink("CrossPromo", CrossPromoLinkGenerated, link); });
    listener->DeepLinkReceived.Add(listener, [](platform::DeepLinkResult link) { OnDeepLink(link); });
}

void AppsFlyerEvents::OnLink(const char* kind, const Event<std::string>& event, const std::string& link) {
    // A blank link is logged but not raised, so subscribers need not check for one.
    if (IsBlank(link))
        return Velloran::Logger().LogWarning("AppsFlyerEvents: Empty {0} link generated: {1}", kind, link);
    LogInfo(Format("AppsFlyerEvents: {0} link generated: {1}", kind, link));
    event.Raise(link);
}

void AppsFlyerEvents::OnConversionData(std::string json) {
    // Without subscribers the text is not even parsed, and it is not kept for handlers that are
    // added later.
    if (ConversionDataSuccess.Empty() || IsBlank(json)) return;
    auto data = Core::JsonUtility::Deserialize(json);
    if (!data)
        return Velloran::Logger().LogError(
            "AppsFlyerEvents: Error while parsing ConversionData! ConversionData: {0}; Exception: not JSON",
            json);
    auto* map = data->As<Core::PropertyMap>();
    // Valid JSON that is not an object, such as a list, ends here without a log line, and so does
    // {}.
    if (!map || map->Empty()) return;
    LogInfo("AppsFlyerEvents: ConversionDataSuccess");
    // The map belongs to the local data, so a handler must copy what it wants to keep.
    ConversionDataSuccess.Raise(*map);
}

void AppsFlyerEvents::OnDeepLink(platform::DeepLinkResult link) {
    switch (link.Status) {
        case platform::DeepLinkStatus::Found: LogInfo("AppsFlyerEvents: Deep link received"); break;
        case platform::DeepLinkStatus::NotFound: LogInfo("AppsFlyerEvents: Deep link not found"); break;
        case platform::DeepLinkStatus::Error:
            Velloran::Logger().Log(
                link.Error == platform::DeepLinkError::HttpStatusCode ? Core::LogLevel::Error
                                                                      : Core::LogLevel::Info,
                Format("AppsFlyerEvents: Deep link error: {0}", platform::NameOf(link.Error)));
            break;
    }
    // Raised for NotFound and Error too, so handlers must look at Status before they use the link.
    DeepLinkReceived.Raise(link);
}

AppsFlyerDeepLinkData* AppsFlyerEvents::GetDeepLinkData(Core::DeepLinkType type) {
    AppsFlyerDeepLinkData* data = gHub->Links ? gHub->Links->GetDeepLinkData(type) : nullptr;
    if (!data)
        Velloran::Logger().LogError("AppsFlyerEvents: Deep link data not found or not initialized yet: {0}",
                                    NameOf(type));
    return data;
}

}  // namespace VelloranSDK::Module::AppsFlyer
