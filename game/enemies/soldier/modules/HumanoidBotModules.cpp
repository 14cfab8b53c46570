#include "game/enemies/soldier/modules/HumanoidBotModules.h"

#include "engine/math/Random.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/RagdollController.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/simple/BotEventDetector.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(HumanoidBotStartModule) {
    FIELDS(StartContext);
}
DESCRIBE(HumanoidBotGoToModule) {
    FIELDS(CanWhileShoting, AimAngleRange);
}
DESCRIBE(HumanoidBotEntryModule) {}
DESCRIBE(HumanoidBotCutIdleModule) {
    FIELDS(StartContext, EnterEvent, EndEvent);
}
DESCRIBE(HumanoidBotWaitModule) {}
DESCRIBE(HumanoidBotDeadAnimModule) {
    FIELDS(DeadAnimation);
}
DESCRIBE(HumanoidBotDeadModule) {}
DESCRIBE(HumanoidBotBurnModule) {
    FIELDS(DeathAnimations);
}

// ---- He goes to his place
void HumanoidBotStartModule::OnStateEnter() {
    SelectFirstWeapon();
    if (!Bot->StartWaypoint) {
        IsFinished = true;
        return;
    }
    Ref<HumanoidBotStateModule> next = dynamic_cast<HumanoidBotStateModule*>(NextState);
    Bot->GoTo(Bot->StartWaypoint, StartContext.MoveMode, StartContext.IsTeleport, next);
}

void HumanoidBotGoToModule::OnStateEnter() {
    HumanoidBot::GoToContextData& order = Bot->GoToContext;
    Humanoid& body = *Bot->Controlled;
    bool follows = std::exchange(order.RestoreTrigger, false);
    if (!follows && order.IsTeleport) body.Motion->TeleportToPoint(order.Point);
    else if (!follows) {
        body.CombatController->SetAllowCombatWhileMoving(CanWhileShoting);
        body.Motion->SetMoveMode(order.MoveMode);
        body.Motion->MoveToPoint(order.Point);
    }
    StartRoutine(_cor, Go(!follows && order.IsTeleport));
}

Routine HumanoidBotGoToModule::Go(bool teleported) {
    if (teleported) co_await NextFrame{};
    while (Bot->Controlled->Motion->InProcess()) {
        co_await NextFrame{};
        if (!CanWhileShoting) continue;
        FireOnTheWay();
        if (!Bot->Controlled->WeaponController->Context.IsNeedReload()) continue;
        Bot->Controlled->Reload();
        co_await Until{[this] { return !Bot->Controlled->CombatController->IsActionPlaying(); }};
    }
    if (IsCurrent() && NextState) _stateMachine->ChangeState(NextState);
}

void HumanoidBotGoToModule::FireOnTheWay() {
    Humanoid& body = *Bot->Controlled;
    Ref<AttackTarget> target = body.CombatController->AimTarget;
    Vec3 way = target ? target->AimTransform().Position() - body.Obj().Position() : Vec3{};
    bool ahead = target && Dot(body.Obj().Forward(), Normalized(way)) >= std::cos(AimAngleRange * kRadians);
    body.Input->Shooting = ahead;
    body.Input->SetLookOut(ahead);
}

void HumanoidBotGoToModule::OnStateExit(bool) {
    Bot->Controlled->Input->Shooting = false;
    StopRoutine(_cor);
}

Routine HumanoidBotEntryModule::Wait() {
    while (!Bot->Controlled->Cover()->InCover()) {
        if (Bot->Controlled->Motion->InProcess()) {
            Bot->TryRestoreGoTo();
            co_return;
        }
        co_await NextFrame{};
    }
    IsFinished = true;
}

// ---- He stands about
std::string HumanoidBotCutIdleModule::ActionNameResolve() const {
    return StartContext.Action.empty() ? "idle_fallback" : StartContext.Action;
}

void HumanoidBotCutIdleModule::OnStateEnter() {
    _isStanding = true;
    if (StartContext.DetectPlayerShooting) {
        GameEvents::Explosion.Add(this, &HumanoidBotCutIdleModule::OnExplosion);
        GameEvents::PlayerShoot.Add(this, &HumanoidBotCutIdleModule::OnPlayerShoot);
    }
    TakeObject();
    Bot->Controlled->PrepareToCutscene();
    Bot->Controlled->GetAnimator().CrossFade(ActionNameResolve(), 0, 0);
    EnterEvent.Invoke();
}

void HumanoidBotCutIdleModule::TakeObject() {
    Ref<SceneObject>& object = StartContext.ObjectInHand;
    if (!object || StartContext.LeftHanded) SelectFirstWeapon();
    if (!object) return;
    if (StartContext.InstantiateObject) object = &World::Copy(*object);
    Bot->Controlled->Body->IKController->TakeItem(object, StartContext.LeftHanded);
}

void HumanoidBotCutIdleModule::OnPlayerShoot(Ref<PlayerHumanoid> player) {
    if (BotEventDetector::IsHeard(*player)) ExitState();
}

void HumanoidBotCutIdleModule::ExitState() {
    if (!std::exchange(_isStanding, false)) return;
    GameEvents::Explosion.Remove(this, &HumanoidBotCutIdleModule::OnExplosion);
    GameEvents::PlayerShoot.Remove(this, &HumanoidBotCutIdleModule::OnPlayerShoot);
    HumanoidIK::DropItem(StartContext.ObjectInHand);
    Bot->Controlled->GetAnimator().CrossFade("Idle", 0.2f, 0);
    Bot->Controlled->RestoreFromCutsceneWithWeapon();
    EndEvent.Invoke();
    IsFinished = true;
}
void HumanoidBotCutIdleModule::OnStateExit(bool wasInterrupted) {
    if (wasInterrupted) ExitState();
}

// ---- He dies
void HumanoidBotDeadAnimModule::OnStateEnter() {
    if (Bot->SelfTarget) Bot->SelfTarget->DisableTarget();
    Bot->Controlled->Input->SetLookOut(false);
    Bot->Controlled->Input->Shooting = false;
    Bot->Controlled->PrepareToCutscene();
    Bot->Controlled->GetAnimator().CrossFade(DeadAnimation, 0.25f);
    Bot->Controlled->Animation->EventsListener().Event.Add(this, &HumanoidBotDeadAnimModule::OnMotionEvent);
}
// When he hits the ground the ragdoll takes over, so that he lies as the ground does.
void HumanoidBotDeadAnimModule::OnMotionEvent(std::string key) {
    Ref<RagdollController> ragdoll = Bot->Controlled->Body->RagdollController;
    if (key == "body_fall" && ragdoll) ragdoll->Kill({});
}

void HumanoidBotDeadModule::OnStateEnter() {
    Humanoid& body = *Bot->Controlled;
    body.Motion->ForceStop();
    body.Input->Shooting = false;
    body.Body->IKController->DisableAll();
    if (body.Body->IKController->Aim) body.Body->IKController->Aim->SetEnabled(false);
    if (Bot->SelfTarget) Bot->SelfTarget->DisableTarget();
    if (body.Body->RagdollController) body.Body->RagdollController->Kill(Bot->DeadDamage);
}

// ---- He burns
void HumanoidBotBurnModule::OnStateEnter() {
    _isKillCalled = false;
    StartRoutine(_cor, Burn());
}

Routine HumanoidBotBurnModule::Burn() {
    if (DeathAnimations.empty()) co_return;
    Humanoid& body = *Bot->Controlled;
    body.Animation->EventsListener().Event.Add(this, &HumanoidBotBurnModule::OnAnimationEvent);
    co_await body.RunInFlames(Random::Pick(DeathAnimations).Name);
}

void HumanoidBotBurnModule::OnAnimationEvent(std::string key) {
    if (key != "End") return;
    _isKillCalled = true;
    Bot->Kill();
}

void HumanoidBotBurnModule::OnStateExit(bool wasInterrupted) {
    StopRoutine(_cor);
    Humanoid& body = *Bot->Controlled;
    body.CombatController->FiresBlindly = false;
    // Only the end of the burning motion counts, not that of a later one.
    body.Animation->EventsListener().Event.Remove(this, &HumanoidBotBurnModule::OnAnimationEvent);
    if (!wasInterrupted || _isKillCalled || !Bot->HealthController->IsAlive()) return;
    body.RestoreFromCutsceneWithWeapon();
    body.RestoreAnimator();
}
