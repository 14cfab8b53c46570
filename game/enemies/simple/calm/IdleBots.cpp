/*
 * Holds a soldier in an idle pose and gives him back to his mind when something wakes him.
 * OnCreated keeps him from starting by himself, and a frame after OnStarted he is posed. Shots,
 * blasts, the scene and his death all end in ToNormalStateWithoutAnim, which cleans up once per
 * idle spell.
 */
#include "game/enemies/simple/calm/IdleBots.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/simple/BotEventDetector.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(IdleBotBase) {
    FIELDS(IdleName, DetectPlayerShooting, LeftHanded, ObjectInHand, EnterEvent, EndEvent);
    METHODS(ToIdleState, ToNormalState, ToNormalStateWithoutAnim, DropObjectInHand);
}
DESCRIBE(IdleBotController) {
    FIELDS(Bot);
    NEEDS(Bot);
}

// ---- He idles
void IdleBotBase::OnCreated() {
    // Must happen before SimpleBot::OnStarted reads the flag, or he would begin to fight at once.
    if (CanActive()) Target()->PlayOnStart = false;
}
void IdleBotBase::OnStarted() {
    // Added even without an idle motion, because the scene can call ToIdleState later.
    Target()->DeadEvent.Add(this, &IdleBotBase::OnBotDead);
    if (CanActive()) StartRoutine(BeginIdle());
}
Routine IdleBotBase::BeginIdle() {
    co_await NextFrame{};
    ToIdleState();
}

void IdleBotBase::ToIdleState() {
    Ref<SimpleBot> bot = Target();
    if (_isIdle || !bot->IsAlive() || bot->Controlled->GoToIgnore) return;
    _isIdle = true;
    // Stop comes before the pose, as it ends any taunt, and that would put him back into the
    // normal stance.
    bot->Stop();
    bot->Controlled->PrepareToCutscene();
    bot->Controlled->GetAnimator().CrossFade(IdleName, 0, 0);
    if (DetectPlayerShooting) {
        GameEvents::Explosion.Add(this, &IdleBotBase::OnExplosion);
        GameEvents::PlayerShoot.Add(this, &IdleBotBase::OnPlayerShoot);
    }
    bot->Controlled->Body->IKController->TakeItem(ObjectInHand, LeftHanded);
    EnterEvent.Invoke();
}

// ---- He wakes
void IdleBotBase::OnPlayerShoot(Ref<PlayerHumanoid> player) {
    if (BotEventDetector::IsHeard(*player)) ToNormalState();
}

void IdleBotBase::ToNormalState() {
    if (!_isIdle) return;
    Ref<SimpleBot> bot = Target();
    if (bot->Controlled->GoToIgnore) return ToNormalStateWithoutAnim();  // he runs about in flames
    bot->Controlled->EquipController->SetEnabled(true);
    bot->Controlled->GetAnimator().CrossFade("Idle", 0.2f, 0);
    bot->Controlled->RestoreFromCutsceneWithWeapon();
    bot->Play();
    // Play has already run, so listeners of EndEvent find his mind at work.
    ToNormalStateWithoutAnim();
}

void IdleBotBase::ToNormalStateWithoutAnim() {
    // A shot and a blast may both wake him; only the first gets past this, so EndEvent comes once.
    if (!std::exchange(_isIdle, false)) return;
    StopListening();
    DropObjectInHand();
    EndEvent.Invoke();
}
void IdleBotBase::StopListening() {
    // Also runs when nothing was added, as when DetectPlayerShooting is off or the object is
    // destroyed while he is awake.
    GameEvents::Explosion.Remove(this, &IdleBotBase::OnExplosion);
    GameEvents::PlayerShoot.Remove(this, &IdleBotBase::OnPlayerShoot);
}

void IdleBotBase::DropObjectInHand() {
    HumanoidIK::DropItem(ObjectInHand);
}
