/*
 * Reports store visits, offers and the steps of a purchase. The service repeats each call to its
 * adapters; the abstract adapter turns it into a named event with properties. The three purchase
 * steps meet in Send, which applies the mask and adds the product values they share, while store
 * and offer events go out directly.
 */
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"

namespace VelloranSDK::Module::Analytics {

void InAppPurchasesAnalyticsService::LogStoreShow() {
    for (auto& adapter : _adapters.Get()) adapter->LogStoreShow();
}
void InAppPurchasesAnalyticsService::LogOfferShow(const std::string& type, const std::string& name,
                                                  const std::string& product) {
    for (auto& adapter : _adapters.Get()) adapter->LogOfferShow(type, name, product);
}
void InAppPurchasesAnalyticsService::LogPurchaseInit(const PurchaseInfo& info) {
    for (auto& adapter : _adapters.Get()) adapter->LogPurchaseInit(info);
}
void InAppPurchasesAnalyticsService::LogPurchaseSuccess(const PurchaseInfo& info) {
    for (auto& adapter : _adapters.Get()) adapter->LogPurchaseSuccess(info);
}
void InAppPurchasesAnalyticsService::LogPurchaseError(const PurchaseInfo& info, const std::string& error) {
    for (auto& adapter : _adapters.Get()) adapter->LogPurchaseError(info, error);
}

void AbstractInAppPurchasesAnalytics::LogOfferShow(const std::string& type, const std::string& name,
                                                   const std::string& product) {
    // Offers don't consult the mask, so no mask value can switch them off.
    _analytics.SendEvent(_constants.OfferShowEventName,
                         {{"type_offer", type}, {"offer_name", name}, {"product", product}});
}
void AbstractInAppPurchasesAnalytics::Send(PurchaseEventsMask kind, const std::string& event, PropertyMap map,
                                           const PurchaseInfo& info) {
    // Tested before anything is built up, so a masked step sends nothing at all. With a mask of 6,
    // clicks (1) are dropped while successes (2) and failures (4) pass.
    if (!Has(_mask, kind)) return;
    // The map is a copy that already holds the values of the particular step, such as "placement";
    // the shared ones follow it.
    map.Add("sku", info.ProductId);
    map.Add("product", info.ProductName);
    map.Add("cur", info.CurrencyCode);
    // Both prices are texts in PurchaseInfo and are sent as they stand, without parsing or
    // conversion.
    map.Add("amt_cur", info.LocalizedPrice);
    map.Add("amt_usd", info.RealPrice);
    _analytics.SendEvent(event, map);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseInit(const PurchaseInfo& info) {
    Send(PurchaseEventsMask::PurchaseClick, _constants.PurchaseInitEventName, {{"placement", info.Placement}},
         info);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseSuccess(const PurchaseInfo& info) {
    // Of the three steps, only success carries the transaction id.
    Send(PurchaseEventsMask::PurchaseSuccess, _constants.PurchaseSucceedEventName,
         {{"placement", info.Placement}, {"tr_id", info.TransactionId}}, info);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseError(const PurchaseInfo& info, const std::string& error) {
    // The error text comes from the caller as a separate argument, since PurchaseInfo has no field
    // for it.
    Send(PurchaseEventsMask::PurchaseFailed, _constants.PurchaseErrorEventName,
         {{"placement", info.Placement}, {"error_text", error}}, info);
}

}  // namespace VelloranSDK::Module::Analytics
