#include "game/services/analytics/AnalyticsHub.h"

#include "game/levels/campaign/LocationsService.h"

static int LevelNumber() {
    return LocationsService::GetGlobalLevelIndex();
}

static void SendGet(const char* event, const ItemDataSO& item, const std::string& how,
                    const std::string& source) {
    AnalyticsHub::SendEvent_Orvento(
        event, {{"name", item.Key}, {"how", how}, {"source", source}, {"level_number", LevelNumber()}});
}
static void SendUpdate(const char* event, const ItemDataSO& item, const std::string& updateType,
                       const std::string& how, const std::string& source) {
    AnalyticsHub::SendEvent_Orvento(event, {{"name", item.Key},
                                            {"update", updateType},
                                            {"level", item.Upgrades.GetUpgradeIndex(item)},
                                            {"level_before", item.Upgrades.GetUpgradeIndexPrev(item)},
                                            {"how", how},
                                            {"source", source},
                                            {"level_number", LevelNumber()}});
}

void AnalyticsHub::get_equipment(const ItemDataSO& item, const std::string& how, const std::string& source) {
    SendGet("get_equipment", item, how, source);
}
void AnalyticsHub::get_weapon(const ItemDataSO& item, const std::string& how, const std::string& source) {
    SendGet("get_weapon", item, how, source);
}
void AnalyticsHub::update_equipment(const ItemDataSO& item, const std::string& updateType,
                                    const std::string& how, const std::string& source) {
    SendUpdate("update_equipment", item, updateType, how, source);
}
void AnalyticsHub::update_weapon(const ItemDataSO& item, const std::string& updateType,
                                 const std::string& how, const std::string& source) {
    SendUpdate("update_weapon", item, updateType, how, source);
}

void AnalyticsHub::virtual_currency_spend(const TransactionData& spend) {
    SendEvent_Orvento("virtual_currency_spend", {{"name", spend.CurrencyType},
                                                 {"product", spend.Product},
                                                 {"action", spend.Action},
                                                 {"current_value", spend.CurrentValue},
                                                 {"value", spend.Value},
                                                 {"level_number", LevelNumber()}});
}
void AnalyticsHub::virtual_currency_earn(const TransactionData& earn) {
    SendEvent_Orvento("virtual_currency_earn", {{"name", earn.CurrencyType},
                                                {"placement", earn.Source},
                                                {"current_value", earn.CurrentValue},
                                                {"value", earn.Value},
                                                {"level_number", LevelNumber()}});
}
