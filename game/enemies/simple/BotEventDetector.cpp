/*
 * Passes two game-wide events on to the listeners of one object: shots if IsHeard lets them
 * through, blasts without a test. It hears them only between OnEnabled and OnDisabled.
 */
#include "game/enemies/simple/BotEventDetector.h"

#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/events/GameEvents.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(BotEventDetector) {
    FIELDS(PlayerShootEvent, ExplosionEvent);
}

bool BotEventDetector::IsHeard(const PlayerHumanoid& shooter) {
    // The weapon in use when this is called decides; IdleBotBase applies the same test.
    return !shooter.Controlled->WeaponController->Context.IsThrowType();
}

void BotEventDetector::OnEnabled() {
    GameEvents::PlayerShoot.Add(this, &BotEventDetector::OnPlayerShoot);
    GameEvents::Explosion.Add(this, &BotEventDetector::OnExplosion);
}
void BotEventDetector::OnDisabled() {
    GameEvents::PlayerShoot.Remove(this, &BotEventDetector::OnPlayerShoot);
    GameEvents::Explosion.Remove(this, &BotEventDetector::OnExplosion);
}
void BotEventDetector::OnPlayerShoot(Ref<PlayerHumanoid> player) {
    if (IsHeard(*player)) PlayerShootEvent.Invoke();
}
