#include "game/services/analytics/AchievementsAnalyticsSystem.h"

#include "game/core/Services.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/levels/awards/AchievementsSystem.h"

DESCRIBE(AchievementsAnalyticsSystem) {}
void AchievementsAnalyticsSystem::OnStarted() {
    if (auto system = The<Achievements::AchievementsSystem>)
        system->RewardEvent.Add(this, &AchievementsAnalyticsSystem::OnReward);
}
void AchievementsAnalyticsSystem::OnReward(Ref<Achievements::AchievementDataSO> achievement) {
    SimpleAnalyticsEvent::SendEvent_AppMetrica("AchievementReward", achievement->AssetName());
}
