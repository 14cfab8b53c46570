#include "game/services/analytics/LevelAnalytics.h"

#include "engine/content/Scenes.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"
#include "sdk/core/utility/NumberText.h"

using VelloranSDK::Module::Analytics::CommonEvents;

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

void LevelAnalytics::OnStartLevel() {
    ResetStatistics();
    CommonEvents::NotifyLevelStart(LocationsService::GetGlobalLevelIndex(), LevelName());
    if (Ref<MissionSO> mission = MissionController::Selected)
        SimpleAnalyticsEvent::SendEvent_AppMetrica("game_start_level_" + mission->Key,
                                                   {{"level_number", MissionLevelNumber()}}, true);
}
void LevelAnalytics::OnEndLevel(bool isWon) {
    CommonEvents::NotifyLevelCompleted(LocationsService::GetGlobalLevelIndex(), LevelName(), isWon);
    Ref<MissionSO> mission = MissionController::Selected;
    if (!mission) return;
    std::string event = isWon ? "game_complete_level" : "game_fail_level";
    SimpleAnalyticsEvent::SendEvent_Orvento(event, {{"level_number", MissionLevelNumber()},
                                                    {"level_name", LevelName()},
                                                    {"damage_taken", _playerDamageTaken},
                                                    {"player_hp_start", _playerStartHealth},
                                                    {"medkit_used_count", _medkitUsedCount}});
    SimpleAnalyticsEvent::SendEvent_AppMetrica(event + mission->Key, {{"level_number", MissionLevelNumber()}},
                                               false);
}
void LevelAnalytics::OnApplyCompleteLevel(int globalLevelIndex) {
    if (globalLevelIndex % 5 != 0) return;
    std::string level = std::to_string(globalLevelIndex);
    SimpleAnalyticsEvent::SendEvent_AppsFlyer("af_level_achieved{{" + level + "}}");  // braces are intended
}
