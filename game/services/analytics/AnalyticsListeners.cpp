#include "game/services/analytics/AnalyticsListeners.h"

#include "engine/content/Scenes.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/economy/store/IAPButtonView.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/services/analytics/AnalyticsHub.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"
#include "sdk/core/utility/NumberText.h"

using namespace Zemko::PurchasesSystem;
using IAP::IAPManager;
using platform::StoreProduct;
using VelloranSDK::Module::Core::GeneralText;

// ---- The store
DESCRIBE(IAPAnalytics) {}

void IAPAnalytics::OnCreated() {
    if (The<IAPAnalytics>) return World::Destroy(Obj());
    The<IAPAnalytics> = this;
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

DESCRIBE(IAPButtonAnalytics) {
    FIELDS(Placement);
}
void IAPButtonAnalytics::OnCreated() {
    Obj().GetComponent<IAP::IAPButtonView>()->ClickEvent.Add(this, &IAPButtonAnalytics::OnClick);
}
void IAPButtonAnalytics::OnClick(Ref<IAP::IAPProductDataSO> product) {
    if (The<IAPAnalytics>) The<IAPAnalytics>->OnIAPClick(product->ID, Placement);
}

static std::string PriceInDollars(const StoreProduct& product) {
    auto data = The<IAPManager>->TryGetProductData(product.Definition.Id);
    if (!data) LogError("Product data not found: {0}", product.Definition.Id);
    return GeneralText(data ? data->GetPrice() : 0);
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
                                             {"amt_cur", GeneralText(product.LocalizedPrice)},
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
    if (auto system = The<Achievements::AchievementsSystem>)
        system->RewardEvent.Add(this, &AchievementsAnalyticsSystem::OnReward);
}
void AchievementsAnalyticsSystem::OnReward(Ref<Achievements::AchievementDataSO> achievement) {
    SimpleAnalyticsEvent::SendEvent_AppMetrica("AchievementReward", achievement->AssetName());
}

// ---- Levels
DESCRIBE(LevelAnalytics) {}

void LevelAnalytics::OnEnabled() {
    GameEvents::StartLevel.Add(this, &LevelAnalytics::OnStartLevel);
    GameEvents::WinLevel.Add(this, &LevelAnalytics::OnWinLevel);
    GameEvents::FailLevel.Add(this, &LevelAnalytics::OnFailLevel);
    GameEvents::HealthItemUsed.Add(this, &LevelAnalytics::OnHealthItemUsed);
    LevelManager::ApplyCompleteLevelEvent.Add(this, &LevelAnalytics::OnApplyCompleteLevel);
}
void LevelAnalytics::OnDisabled() {
    GameEvents::StartLevel.Remove(this, &LevelAnalytics::OnStartLevel);
    GameEvents::WinLevel.Remove(this, &LevelAnalytics::OnWinLevel);
    GameEvents::FailLevel.Remove(this, &LevelAnalytics::OnFailLevel);
    GameEvents::HealthItemUsed.Remove(this, &LevelAnalytics::OnHealthItemUsed);
    LevelManager::ApplyCompleteLevelEvent.Remove(this, &LevelAnalytics::OnApplyCompleteLevel);
}

void LevelAnalytics::ResetStatistics() {
    if (_playerHealth) _playerHealth->IHealthChangedEvent.RemoveAll(this);
    auto level = The<LevelManager>;
    Ref<PlayerHumanoid> player = level ? level->GetPlayer() : nullptr;
    _playerHealth = player ? player->HealthController : nullptr;
    if (_playerHealth) _playerHealth->IHealthChangedEvent.Add(this, &LevelAnalytics::OnHealthChanged);
    _playerStartHealth = _lastPlayerHealth = _playerHealth ? _playerHealth->GetHealth() : 0;
    _playerDamageTaken = 0;
    _medkitUsedCount = 0;
}
void LevelAnalytics::OnHealthChanged(float health) {
    _playerDamageTaken += std::max(_lastPlayerHealth - health, 0.f);
    _lastPlayerHealth = health;
}

static std::string LevelName() {
    auto level = The<LevelManager>;
    return level && level->CurrentLevel ? level->CurrentLevel->Name : "Test: " + Scenes::ActiveName();
}
static int MissionLevelNumber() {
    return LocationsService::GetMissionLevelCounter(MissionController::Selected) + 1;
}
// What goes wrong while telling must not reach the level.
template <class F>
static void Guarded(F tell) {
    try {
        tell();
    } catch (const std::exception& error) {
        LogError("level analytics: {0}", error.what());
    }
}

using VelloranSDK::Module::Analytics::CommonEvents;

void LevelAnalytics::OnStartLevel() {
    ResetStatistics();
    Guarded([] {
        CommonEvents::NotifyLevelStart(LocationsService::GetGlobalLevelIndex(), LevelName());
        if (Ref<MissionSO> mission = MissionController::Selected)
            SimpleAnalyticsEvent::SendEvent_AppMetrica("game_start_level_" + mission->Key,
                                                       {{"level_number", MissionLevelNumber()}}, true);
    });
}
void LevelAnalytics::OnEndLevel(bool isWon) {
    Guarded([&] {
        CommonEvents::NotifyLevelCompleted(LocationsService::GetGlobalLevelIndex(), LevelName(), isWon);
        Ref<MissionSO> mission = MissionController::Selected;
        if (!mission) return;
        std::string event = isWon ? "game_complete_level" : "game_fail_level";
        SimpleAnalyticsEvent::SendEvent_Orvento(event, {{"level_number", MissionLevelNumber()},
                                                        {"level_name", LevelName()},
                                                        {"damage_taken", _playerDamageTaken},
                                                        {"player_hp_start", _playerStartHealth},
                                                        {"medkit_used_count", _medkitUsedCount}});
        SimpleAnalyticsEvent::SendEvent_AppMetrica(event + mission->Key,
                                                   {{"level_number", MissionLevelNumber()}}, false);
    });
}
void LevelAnalytics::OnApplyCompleteLevel(int globalLevelIndex) {
    if (globalLevelIndex % 5 == 0)  // the braces are part of the name
        SimpleAnalyticsEvent::SendEvent_AppsFlyer(Format("af_level_achieved{{{0}}}", globalLevelIndex));
}

// ---- The player
DESCRIBE(PlayerAnalyst) {}

void PlayerAnalyst::OnStarted() {
    auto player = Obj().GetComponentInParent<PlayerHumanoid>();
    if (player && player->HealthController)
        player->HealthController->DeadEvent.Add(this, &PlayerAnalyst::OnDead);
}
void PlayerAnalyst::OnDead(DamageData damage) {
    if (damage.ByGrenade) SimpleAnalyticsEvent::SendEvent_AppMetrica("PlayerKilledGrenade");
}
