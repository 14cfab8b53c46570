#include "game/enemies/soldier/HBot_Helmet.h"

#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/outfits/Helmet.h"
#include "game/enemies/soldier/HumanoidBot.h"

DESCRIBE(HBot_Helmet) {
    FIELDS(Owner, Helmet);
    NEEDS(Owner);
}

void HBot_Helmet::OnCreated() {
    if (Owner) Owner->HealthController->DeadEvent.Add(this, &HBot_Helmet::OnOwnerDead);
    if (Helmet) Helmet->DamageEvent.Add(this, &HBot_Helmet::OnHelmetHit);
}
void HBot_Helmet::OnOwnerDead(DamageData) {
    if (Helmet && !Helmet->IsBroken) Helmet->RemovePhysics();
}
void HBot_Helmet::OnHelmetHit(DamageData) {
    if (Owner) Owner->Controlled->Animation->OnHit(1);
}
