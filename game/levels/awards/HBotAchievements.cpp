#include "game/levels/awards/HBotAchievements.h"

#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/soldier/HumanoidBotHealth.h"
#include "game/levels/awards/AchievementsSystem.h"

using Achievements::AchievementsSystem;

DESCRIBE(HBotAchievements) {
    FIELDS(Bot);
    NEEDS(Bot);
}

void HBotAchievements::OnStarted() {
    Bot->HealthController->HeadshotEvent.Add(this, &HBotAchievements::OnHeadshot);
    Bot->HealthController->DeadEvent.Add(this, &HBotAchievements::OnDead);
}
void HBotAchievements::OnDisabled() {
    if (!Bot || !Bot->HealthController) return;
    Bot->HealthController->HeadshotEvent.Remove(this, &HBotAchievements::OnHeadshot);
    Bot->HealthController->DeadEvent.Remove(this, &HBotAchievements::OnDead);
}

void HBotAchievements::OnHeadshot(DamageData) {
    AchievementsSystem::AddStatG("Headshots", 1);
}
void HBotAchievements::OnDead(DamageData) {
    AchievementsSystem::AddStatG("KillEnemy", 1);
}
