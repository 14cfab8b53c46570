#include "game/services/analytics/PlayerAnalyst.h"

#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"

DESCRIBE(PlayerAnalyst) {}

void PlayerAnalyst::OnStarted() {
    auto player = Obj().GetComponentInParent<PlayerHumanoid>();
    if (player && player->HealthController)
        player->HealthController->DeadEvent.Add(this, &PlayerAnalyst::OnDead);
}
void PlayerAnalyst::OnDead(DamageData damage) {
    if (damage.ByGrenade) SimpleAnalyticsEvent::SendEvent_AppMetrica("PlayerKilledGrenade");
}
