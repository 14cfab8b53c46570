#include "game/services/analytics/AnalyticsListeners.h"

#include "game/economy/store/IAPManager.h"
#include "game/levels/achievements/AchievementsSystem.h"
#include "game/services/analytics/AnalyticsHub.h"

using namespace Zemko::PurchasesSystem;
using IAP::IAPManager;
using platform::StoreProduct;

// ---- The store
DESCRIBE(IAPAnalytics) {}

void IAPAnalytics::OnCreated() {
    if (Instance) return World::Destroy(Obj());
    Instance = this;
    IAPManager::PurchaseSuccessEvent.Add(this, &IAPAnalytics::OnSuccess);
    IAPManager::PurchaseFailEvent.Add(this, &IAPAnalytics::OnFail);
}
void IAPAnalytics::OnDestroyed() {
    IAPManager::PurchaseSuccessEvent.Remove(this, &IAPAnalytics::OnSuccess);
    IAPManager::PurchaseFailEvent.Remove(this, &IAPAnalytics::OnFail);
}
void IAPAnalytics::OnIAPClick(const std::string&, const std::string& placement) {
    _lastPlacement = placement;
}

static std::string ShortNumber(double value) {
    char text[32];
    std::snprintf(text, sizeof text, "%g", value);
    return text;
}
static std::string PriceInDollars(const StoreProduct& product) {
    auto data = IAPManager::Instance->TryGetProductData(product.Definition.Id);
    if (!data) LogError("Product data not found: {0}", product.Definition.Id);
    return ShortNumber(data ? data->GetPrice() : 0);
}

void IAPAnalytics::OnSuccess(const StoreProduct& product) {
    bool isSubscription = product.Definition.Kind == platform::ProductKind::Subscription;
    double price = isSubscription && product.IsFreeTrial ? 0 : product.LocalizedPrice;
    if (SimpleAnalyticsEvent::OrventoService())
        SimpleAnalyticsEvent::SendEvent_Orvento("iap_buy_ok",
                                                {{"placement", GetPlacement(product)},
                                                 {"sku", product.Definition.Id},
                                                 {"cur", product.IsoCurrencyCode},
                                                 {"amt_cur", price},
                                                 {"product", product.LocalizedTitle},
                                                 {"amt_usd", PriceInDollars(product)},
                                                 {"tr_id", product.TransactionId}},
                                                true);
    if (isSubscription && SimpleAnalyticsEvent::AppMetrica())
        SimpleAnalyticsEvent::SendEvent_AppMetrica("Subscription", SimpleAnalyticsEvent::PropertyMap(), true);
}

void IAPAnalytics::OnFail(const StoreProduct& product, std::string message) {
    if (!SimpleAnalyticsEvent::OrventoService()) return;
    SimpleAnalyticsEvent::SendEvent_Orvento("iap_buy_error",
                                            {{"placement", GetPlacement(product)},
                                             {"sku", product.Definition.Id},
                                             {"cur", product.IsoCurrencyCode},
                                             {"amt_cur", ShortNumber(product.LocalizedPrice)},
                                             {"product", product.LocalizedTitle},
                                             {"error_text", message},
                                             {"amt_usd", PriceInDollars(product)}},
                                            true);
}

// ---- Money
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

// ---- What is owned for good
DESCRIBE(PurchasesAnalytics) {}
void PurchasesAnalytics::OnCreated() {
    IPurchasesManager::PurchaseEvent.Add(this, &PurchasesAnalytics::OnPurchase);
}
void PurchasesAnalytics::OnDestroyed() {
    IPurchasesManager::PurchaseEvent.Remove(this, &PurchasesAnalytics::OnPurchase);
}
void PurchasesAnalytics::OnPurchase(std::string key, PurchaseActionTypes action) {
    if (action == PurchaseActionTypes::Buy) SimpleAnalyticsEvent::SendEvent_AppMetrica("Purchase", key);
}

// ---- Achievements
DESCRIBE(AchievementsAnalyticsSystem) {}
void AchievementsAnalyticsSystem::OnStarted() {
    if (auto system = Achievements::AchievementsSystem::Instance)
        system->RewardEvent.Add(this, &AchievementsAnalyticsSystem::OnReward);
}
void AchievementsAnalyticsSystem::OnReward(Ref<Achievements::AchievementDataSO> achievement) {
    SimpleAnalyticsEvent::SendEvent_AppMetrica("AchievementReward", achievement->AssetName());
}
