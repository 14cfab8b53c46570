/*
 * Links a soldier and his helmet through their events; either reference may be empty, and then its
 * half does nothing.
 */
#include "game/enemies/simple/HelmetSimpleBot.h"

#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/outfits/Helmet.h"

DESCRIBE(HelmetSimpleBot) {
    FIELDS(Bot, Helmet, HitAnimationType);
    NEEDS(Bot);
}

void HelmetSimpleBot::OnCreated() {
    if (Bot) Bot->DeadEvent.Add(this, &HelmetSimpleBot::OnBotDead);
    if (Helmet) Helmet->DamageEvent.Add(this, &HelmetSimpleBot::OnHelmetHit);
}
void HelmetSimpleBot::OnBotDead(DamageData) {
    // A helmet broken earlier is left as it is.
    if (Helmet && !Helmet->IsBroken) Helmet->RemovePhysics();
}
void HelmetSimpleBot::OnHelmetHit(DamageData) {
    if (Bot) Bot->Controlled->Animation->OnHit(HitAnimationType);
}
