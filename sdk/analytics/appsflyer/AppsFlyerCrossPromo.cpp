/*
 * Tells AppsFlyer when an advertisement for another game is seen or clicked. An impression is
 * recorded and logged. A click is attributed and leads to the store, and an offline device can
 * open a click link made from the same pairs instead of relying on that call alone.
 * InstallCrossPromo puts both parts in place.
 */
#include "sdk/analytics/appsflyer/AppsFlyerCrossPromo.h"

#include "engine/program/App.h"
#include "platform/Service.h"
#include "platform/analytics/IAppsFlyer.h"
#include "platform/device/Device.h"
#include "sdk/analytics/appsflyer/AppsFlyer.h"
#include "sdk/analytics/appsflyer/AppsFlyerEvents.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::AppsFlyer {

using namespace Analytics;
using Core::Velloran;
using Outside = platform::Service<platform::IAppsFlyer>;

namespace {

class AppsFlyerCrossPromoAdsAnalytics final : public ICrossPromoAdsAnalytics {
public:
    void SendAdImpressionReceived(Params params) override {
        platform::TextPairs pairs{{"af_adset", params.AdTypeName()},
                                  {"af_ad", params.CreativeName},
                                  {"af_ad_id", params.CreativeId},
                                  {"af_siteid", *App::Name}};
        Outside::Get().RecordCrossPromoteImpression(params.PlatformAppId, params.CampaignName, pairs);
        // The app id and campaign are separate arguments of the platform call and not among the
        // pairs, so they are added here to make the log complete.
        PropertyMap logged{{"af_appid", params.PlatformAppId}, {"af_campaign", params.CampaignName}};
        for (auto& [key, value] : pairs) logged.Add(key, value);
        Velloran::Logger().LogEvent("AppsFlyer", "af_cross_promotion_impression", logged);
    }
};

// Escapes the text as a web form does.
std::string Escape(const std::string& text) {
    std::string out;
    // The byte must be unsigned: std::isalnum is undefined for negative values, which the bytes of
    // UTF-8 letters would be as signed chars.
    for (unsigned char c : text) {
        char code[4];
        if (std::isalnum(c) || c == '-' || c == '_' || c == '.' || c == '*') out += char(c);
        else if (c == ' ') out += '+';
        else {
            // Fills the four chars exactly: a percent sign, two hex digits and the closing zero.
            // So "a b&c" becomes "a+b%26c".
            std::snprintf(code, sizeof code, "%%%02X", c);
            out += code;
        }
    }
    return out;
}

class AppsFlyerCrossPromoClickProcessor final : public Object, public ICrossPromoClickProcessor {
    BINDABLE(AppsFlyerCrossPromoClickProcessor, ICrossPromoClickProcessor)
public:
    AppsFlyerCrossPromoClickProcessor() {
        // The generated link is only logged; nothing else here waits for it.
        AppsFlyerEvents::CrossPromoLinkGenerated.Add(
            this, [](std::string link) { Velloran::Logger().LogInfo("CrossPromo link: " + link); });
    }
    void OnClick(ICrossPromoAdActionParams& params) override {
        // Here the campaign is among the pairs too, unlike for an impression, so that it also
        // reaches the click link's query.
        platform::TextPairs pairs{{"af_adset", params.AdTypeName()},
                                  {"af_ad", params.CreativeName},
                                  {"af_ad_id", params.CreativeId},
                                  {"af_campaign", params.CampaignName},
                                  {"af_siteid", *App::Name}};
        Outside::Get().AttributeAndOpenStore(params.PlatformAppId, params.CampaignName, pairs);
        PropertyMap logged;
        std::string query;
        for (auto& [key, value] : pairs) {
            // The first pair opens the query with "?", later ones join with "&". A creative named
            // "Summer sale" adds "&af_ad=Summer+sale".
            query += (query.empty() ? "?" : "&") + Escape(key) + "=" + Escape(value);
            logged.Add(key, value);
        }
        const std::string& host = AppsFlyerSettings::Instance().ClickLinkHost;
        bool isOffline = platform::Device::Reachability() == platform::Reachability::NotReachable;
        // With a connection, the call above is all that happens. Offline, the app id becomes the
        // path and the pairs the query.
        if (isOffline && !host.empty())
            platform::Device::OpenAddress("https://" + host + "/" + Escape(params.PlatformAppId) + query);
        Velloran::Logger().LogEvent("AppsFlyer", "af_cross_promotion", logged);
    }
};

}  // namespace

void InstallCrossPromo(Core::ServiceLocator& locator, ICrossPromoAnalyticsService& ads) {
    // A single processor serves all clicks, so the handler in its constructor is added once.
    locator.Bind<ICrossPromoClickProcessor>().AsSingleton<AppsFlyerCrossPromoClickProcessor>();
    // Impressions are reported for banners only.
    ads.AddCrossPromoAdsAnalytics(std::make_shared<AppsFlyerCrossPromoAdsAnalytics>(), AdType::Banner);
}

}  // namespace VelloranSDK::Module::AppsFlyer
