/*
 * Hands reports about cross promo ads to the adapters registered for the ad's type, in the order
 * in which they were added. A type without adapters gets no reports, though a click still reaches
 * the click processor if there is one.
 */
#include "sdk/analytics/areas/CrossPromo.h"

namespace VelloranSDK::Module::Analytics {

void CrossPromoAnalyticsService::AddCrossPromoAdsAnalytics(std::shared_ptr<ICrossPromoAdsAnalytics> adapter,
                                                           AdType type) {
    auto& adapters = _ads[type];
    // Compares pointers, so adding the same adapter twice for one type has no effect, while it may
    // still be listed under several types.
    if (std::find(adapters.begin(), adapters.end(), adapter) == adapters.end())
        adapters.push_back(std::move(adapter));
}
void CrossPromoAnalyticsService::SendAdVisibilityChanged(Params params, bool isVisible) {
    for (auto& adapter : Of(params)) adapter->SendAdVisibilityChanged(params, isVisible);
}
void CrossPromoAnalyticsService::SendAdClicked(Params params) {
    // The processor comes before the adapters and gets the params as a mutable reference, so they
    // see whatever it changes.
    if (_clicks) _clicks->OnClick(params);
    for (auto& adapter : Of(params)) adapter->SendAdClicked(params);
}
void CrossPromoAnalyticsService::SendAdShow(Params params) {
    for (auto& adapter : Of(params)) adapter->SendAdShow(params);
}
void CrossPromoAnalyticsService::SendAdImpressionReceived(Params params) {
    for (auto& adapter : Of(params)) adapter->SendAdImpressionReceived(params);
}
void CrossPromoAnalyticsService::SendAdClosed(Params params) {
    for (auto& adapter : Of(params)) adapter->SendAdClosed(params);
}
void CrossPromoAnalyticsService::SendAdPlayError(Params params) {
    for (auto& adapter : Of(params)) adapter->SendAdPlayError(params);
}
void CrossPromoAnalyticsService::SendAdLoadingTimeout(Params params) {
    for (auto& adapter : Of(params)) adapter->SendAdLoadingTimeout(params);
}

}  // namespace VelloranSDK::Module::Analytics
