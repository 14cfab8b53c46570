#include "game/services/analytics/CurrencyManagerAnalytics.h"

#include "game/services/analytics/AnalyticsHub.h"

DESCRIBE(CurrencyManagerAnalytics) {
    METHODS(OnTransaction);
}
void CurrencyManagerAnalytics::OnTransaction(GamePurchases::TransactionData transaction) {
    using Types = GamePurchases::TransactionData::TransactionTypes;
    if (transaction.TransactionType == Types::earn) AnalyticsHub::virtual_currency_earn(transaction);
    if (transaction.TransactionType != Types::spend) return;
    AnalyticsHub::virtual_currency_spend(transaction);
    AnalyticsHub::SendEvent_AppMetrica("currency_spend", {{"product", transaction.Product},
                                                          {"currency", transaction.CurrencyType},
                                                          {"amount", transaction.Value}});
}
