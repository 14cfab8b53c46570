#include "game/player/health/PlayerHitSounds.h"

#include "game/player/health/PlayerHealth.h"

DESCRIBE(PlayerHitSounds) {
    FIELDS(Player, HitController);
    NEEDS(Player, HitController);
}

void PlayerHitSounds::OnCreated() {
    Player->HealthController->HitEvent.Add(this, &PlayerHitSounds::OnHit);
}
