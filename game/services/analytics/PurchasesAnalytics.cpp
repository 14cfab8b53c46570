/*
 * Subscribes to the purchase event when the component is created and passes the key of a Buy
 * action to AppMetrica; other actions are dropped.
 */
#include "game/services/analytics/PurchasesAnalytics.h"

#include "game/core/events/SimpleAnalyticsEvent.h"

using namespace Zemko::PurchasesSystem;

DESCRIBE(PurchasesAnalytics) {}
void PurchasesAnalytics::OnCreated() {
    IPurchasesManager::PurchaseEvent.Add(this, &PurchasesAnalytics::OnPurchase);
}
void PurchasesAnalytics::OnPurchase(std::string key, PurchaseActionTypes action) {
    if (action == PurchaseActionTypes::Buy) SimpleAnalyticsEvent::SendEvent_AppMetrica("Purchase", key);
}
