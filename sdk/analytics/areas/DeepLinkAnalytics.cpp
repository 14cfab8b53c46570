/*
 * Hands a received link to each adapter in the list; the AppsFlyer adapter sends an event only
 * when the source is its own.
 */
#include "sdk/analytics/areas/DeepLinkAnalytics.h"

#include "engine/core/text/Text.h"

namespace VelloranSDK::Module::Analytics {

void DeepLinkAnalyticsService::SendDeepLinkReceived(const std::string& source, const PropertyMap& link) {
    for (auto& adapter : _adapters.Get()) adapter->SendDeepLinkReceived(source, link);
}
void AppsFlyerLinkAnalytics::SendDeepLinkReceived(const std::string& source, const PropertyMap& link) {
    // The match ignores case, so "AppsFlyer" passes too; other sources are dropped without a log
    // line.
    if (ToLower(source) == "appsflyer") _analytics.SendEvent("appsflyer_deeplink_received", link);
}

}  // namespace VelloranSDK::Module::Analytics
