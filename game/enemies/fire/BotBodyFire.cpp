#include "game/enemies/fire/BotBodyFire.h"

#include "engine/math/Random.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/enemies/simple/SimpleBot.h"

DESCRIBE(BotBodyFire) {
    FIELDS(Bot, Particles, DeathAnimations, AfterDeathBurnTime, SoundSource, BurnAudio);
    NEEDS(Bot);
    METHODS(ForceBurn);
}

void BotBodyFire::OnCreated() {
    if (Particles) Particles->Obj().SetParentKeepingWorld(Bot->Controlled->Body->SpineMid.Get());
    Bot->DeadEvent.Add(this, &BotBodyFire::OnDead);
    IgnitionEvent.Add(this, &BotBodyFire::OnIgnition);
    BurnStopEvent.Add(this, &BotBodyFire::OnBurnStop);
}

void BotBodyFire::OnIgnition() {
    if (Particles) Particles->Play();
    if (DeathAnimations.empty() || !std::exchange(_burnBotActionActive, false)) return;
    StartRoutine(RunAbout());
}
void BotBodyFire::OnBurnStop() {
    if (Particles) Particles->Stop();
}

Routine BotBodyFire::RunAbout() {
    if (SoundSource && BurnAudio) SoundSource->PlayOneShot(BurnAudio);
    Humanoid& body = *Bot->Controlled;
    Bot->Stop();
    body.GoToIgnore = true;
    body.Animation->EventsListener().Event.Add(this, &BotBodyFire::OnAnimationEvent);
    co_await body.RunInFlames(Random::Pick(DeathAnimations).Name);
    constexpr double kRest = 2.5;  // seconds; longer than any of these motions still takes
    co_await Seconds{kRest};
    Bot->ForceKill();  // another motion has replaced it, as when he gets off a motorcycle
}
void BotBodyFire::OnAnimationEvent(std::string key) {
    if (key == "End") Bot->ForceKill();
}

void BotBodyFire::OnDead(DamageData hit) {
    StopAllRoutines();
    Bot->Controlled->CombatController->FiresBlindly = false;
    Bot->Controlled->Animation->EventsListener().Event.Remove(this, &BotBodyFire::OnAnimationEvent);
    if (SoundSource) SoundSource->Stop();
    BurnStop();
    _burnBotActionActive = false;
    if (hit.Type == DamageTypes::Fire || WasSetAlightByTouch()) Burn(float(AfterDeathBurnTime));
}
