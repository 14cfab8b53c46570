#include "game/enemies/voice/GuardShouts.h"

#include "engine/math/Random.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/events/GameEvents.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(GuardShouts) {
    FIELDS(Bot, Voice, StartChance, HitChance, ReloadChance, DeathChance, CanChance);
    NEEDS(Bot, Voice);
}

void GuardShouts::OnStarted() {
    Humanoid& body = *Bot->Controlled;
    body.CombatController->AimTargetChanged.Add(this, &GuardShouts::OnTarget);
    body.WeaponController->StartReloadEvent.Add(
        this, [this] { Shout(&BotVoiceProfileSO::GetReload, ReloadChance); });
    Bot->HealthController->DamageEvent.Add(this, &GuardShouts::OnHit);
    Bot->HealthController->DeadEvent.Add(this, &GuardShouts::OnDeath);
    GameEvents::PlayerShoot.Add(this, &GuardShouts::OnPlayerShoot);
}
void GuardShouts::OnDestroyed() {
    GameEvents::PlayerShoot.Remove(this, &GuardShouts::OnPlayerShoot);
}

void GuardShouts::Shout(Line line, float chance) {
    constexpr double kQuiet = 5;  // seconds between two shouts, even of different guards
    if (!Voice->VoiceProfile || !Voice->CanTalk() || Time::Now < *_lastShout + kQuiet) return;
    if (!Random::Chance(chance)) return;
    *_lastShout = Time::Now;
    Voice->Talk((*Voice->VoiceProfile.*line)());
}

void GuardShouts::OnTarget(Ref<AttackTarget> target) {
    if (target && !std::exchange(_hasSeenOne, true)) Shout(&BotVoiceProfileSO::GetCombatStart, StartChance);
}
void GuardShouts::OnHit(DamageData) {
    if (Bot->HealthController->Health >= 1) Shout(&BotVoiceProfileSO::GetHit, HitChance);
}
void GuardShouts::OnDeath(DamageData) {
    Voice->CancelTalk();
    Shout(&BotVoiceProfileSO::GetDeath, DeathChance);
}

void GuardShouts::OnPlayerShoot(Ref<PlayerHumanoid> player) {
    constexpr float kNear = 7;  // metres from where the can will land
    const Humanoid& thrower = *player->Controlled;
    if (!thrower.WeaponController->Context.IsThrowType() || !Bot->HealthController->IsAlive()) return;
    Vec3 aim = thrower.Body->IKController->LookAtPoint->Position();
    if (Length(aim - Obj().Position()) < kNear) Shout(&BotVoiceProfileSO::GetGrenade, CanChance);
}
