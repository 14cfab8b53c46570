/*
 * Ties two extras to the soldier's events: a helmet that makes him flinch, and shadows that go out
 * after his death. Both subscribe in OnCreated and then only react.
 */
#include "game/enemies/simple/SimpleBotParts.h"

#include "engine/render/Drawable.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/outfits/Helmet.h"

DESCRIBE(HelmetSimpleBot) {
    FIELDS(Bot, Helmet, HitAnimationType);
}
DESCRIBE(SimpleBot_ShadowsController) {}

void HelmetSimpleBot::OnCreated() {
    if (Bot) Bot->DeadEvent.Add(this, &HelmetSimpleBot::OnBotDead);
    // The helmet reports its own hits, so he flinches even when the soldier's OnDamage isn't
    // called.
    if (Helmet) Helmet->DamageEvent.Add(this, &HelmetSimpleBot::OnHelmetHit);
}
void HelmetSimpleBot::OnBotDead(DamageData) {
    if (Helmet && !Helmet->IsBroken) Helmet->RemovePhysics();
}
void HelmetSimpleBot::OnHelmetHit(DamageData) {
    if (Bot) Bot->Controlled->Animation->OnHit(HitAnimationType);
}

void SimpleBot_ShadowsController::OnCreated() {
    // Needs a SimpleBot on the same object; the result isn't checked.
    Obj().GetComponent<SimpleBot>()->DeadEvent.Add(this, [this](DamageData) { StartRoutine(SwitchOff()); });
}
Routine SimpleBot_ShadowsController::SwitchOff() {
    co_await Seconds{1};
    SetShadowsActive(Obj(), false);
}
void SimpleBot_ShadowsController::SetShadowsActive(SceneObject& root, bool enabled) {
    // Reaches the renderers below the root too, such as those of things he carries.
    for (const Ref<MeshRenderer>& mesh : root.GetComponentsInChildren<MeshRenderer>())
        mesh->CastsShadow = enabled;
}
