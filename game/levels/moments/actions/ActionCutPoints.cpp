/*
 * Five short scenes, each a PlayIE coroutine that OnActorEnter hands to Begin. They pace
 * themselves by fixed waits, by an event of the motion played or by polling a condition. Meanwhile
 * events inside a clip arrive through OnUserAnimationEvent, or through OnBotEvent for a victim,
 * and trigger the kick, the camera, the weapon and the kill. Where a scene calls
 * PrepareToCutscene, it restores the actor before it fires EndEvent.
 */
#include "game/levels/moments/actions/ActionCutPoints.h"

#include "game/characters/animation/AnimatorRelays.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(CutPoint_Kick) {
    FIELDS(KickAnimation, KickAnimationDuration, StartEvent, KickEvent, EndEvent);
}
DESCRIBE(CutPoint_BarrierJump) {
    FIELDS(JumpAnimation, EndAnimationEvent, StartEvent, EndEvent);
}
DESCRIBE(CutPoint_KillByHand) {
    FIELDS(Bot, HBot, KillCamera, KillCameraTransition, RerutnCameraTransition, StartKillEvent, KillEvent,
           EndEvent);
}
DESCRIBE(CutPoint_BotRPG) {
    FIELDS(LookCameraPoint);
}
DESCRIBE(CutPoint_Enter) {
    FIELDS(EnterEvent);
}

// ---- A kick
Routine CutPoint_Kick::PlayIE() {
    StartEvent.Invoke();
    // If the kick is broken off before the matching call below, Moment::End switches root motion
    // off.
    LetMotionCarry(true);
    if (ActorType == ActorTypes::Player) HideControlls();
    _actor->PrepareToCutscene();
    PlayMotion(KickAnimation, 0.2f);
    // The field sets the length, not the clip. With 1 second, an "Action" event at 1.2 seconds
    // comes after End has removed the listener, and KickEvent doesn't fire.
    co_await Seconds{KickAnimationDuration};
    _actor->RestoreFromCutsceneWithWeapon();
    LetMotionCarry(false);
    CrossFade(&_actor->GetAnimator(), "Idle", 0.2f);
    if (ActorType == ActorTypes::Player) ShowControlls();
    EndEvent.Invoke();
}
void CutPoint_Kick::OnUserAnimationEvent(std::string key) {
    if (key == "Action") KickEvent.Invoke();
}

// ---- Over a barrier
Routine CutPoint_BarrierJump::PlayIE() {
    StartEvent.Invoke();
    LetMotionCarry(true);
    _actor->PrepareToCutscene();
    // His own motion would compete with the root motion that carries him over, so it stays off
    // until the animator is restored.
    _actor->Motion->Disable();
    PlayMotion(JumpAnimation, 0.25f);
    // Should the clip lack this event, the wait runs out and the steps below still give him back
    // his motion.
    co_await WaitEvent(EndAnimationEvent);
    LetMotionCarry(false);
    _actor->RestoreFromCutsceneWithWeapon();
    _actor->RestoreAnimator();
    _actor->Motion->Enable();
    EndEvent.Invoke();
}

// ---- By hand
bool CutPoint_KillByHand::BotIsAlive() const {
    // Bot decides when both are set; HBot is asked only without it.
    return Bot ? Bot->IsAlive() : HBot && HBot->HealthController->IsAlive();
}
std::vector<Ref<Humanoid>> CutPoint_KillByHand::Victims() const {
    std::vector<Ref<Humanoid>> victims;
    if (Bot) victims.push_back(Bot->Controlled);
    if (HBot) victims.push_back(HBot->Controlled);
    return victims;
}

Routine CutPoint_KillByHand::PlayIE() {
    // With no living victim nothing has been taken over yet, so EndEvent alone is enough to let
    // the scene go on.
    if (!BotIsAlive()) {
        EndEvent.Invoke();
        co_return;
    }
    HideControlls();
    if (Bot) Bot->SelfTarget->DisableTarget();
    if (HBot) HBot->SelfTarget->DisableTarget();
    // The victim's own clip decides the moment of death: its "kill" event reaches OnBotEvent,
    // while the player's clip only drives the camera and the weapon.
    for (const Ref<Humanoid>& victim : Victims())
        victim->Animation->EventsListener().Event.Add(this, &CutPoint_KillByHand::OnBotEvent);
    _actor->PrepareToCutscene();
    if (_playerControlls) _playerControlls->ResetCrosshair();
    PlayMotion("KillByHand", 0.25f);
    for (const Ref<Humanoid>& victim : Victims()) CrossFade(&victim->GetAnimator(), "DeadFromHand", 0.2f);
    StartKillEvent.Invoke();
    co_await Seconds{0.5};
    for (const Ref<Humanoid>& victim : Victims()) victim->EquipController->DropSelected({}, {});
    co_await WaitEvent("end");
    co_await NextFrame{};
    _actor->RestoreFromCutscene();
    _actor->RestoreAnimator();
    co_await NextFrame{};
    ShowControlls();
    EndEvent.Invoke();
}

void CutPoint_KillByHand::OnUserAnimationEvent(std::string key) {
    HumanoidEquipController& equip = *_actor->EquipController;
    if (key == "cam_kill" && KillCamera) SetCamera(KillCamera, KillCameraTransition);
    if (key == "cam_return" && KillCamera) ClearCamera(RerutnCameraTransition);
    if (key == "weapon_hide") {
        // Remembered before hiding, because "weapon_show" has to draw the same weapon again.
        _selectedWeapon = equip.SelectedWeapon();
        equip.ForceHideWeapon(false);
    }
    if (key == "weapon_show") equip.ForceSelectWeapon(_selectedWeapon);
}
void CutPoint_KillByHand::OnBotEvent(std::string key) {
    if (key != "kill") return;
    if (Bot) Bot->ForceKill();
    if (HBot) HBot->Kill();
    KillEvent.Invoke();
}

// ---- A rocket
Routine CutPoint_BotRPG::PlayIE() {
    HideControlls();
    // The actor has to carry a SimpleBot, since _bot is used at once.
    _bot = _actor->Obj().GetComponent<SimpleBot>();
    _botInput = _actor->Input;
    _bot->Stop();
    _botInput->SetLookOut(false);
    co_await NextFrame{};
    SetCamera(LookCameraPoint, 2);
    // This wait matches the 2-second camera blend, so he leans out 0.2 seconds after the view has
    // arrived.
    co_await Seconds{2};
    co_await RealSeconds{0.2};
    _botInput->SetLookOut(true);
    co_await RealSeconds{3};
    if (auto player = The<PlayerHumanoid>) player->PlayerCamera->SetCameraTarget(0);
    co_await Shoot();
    co_await RealSeconds{1};
    ShowControlls();
    _botInput->SetLookOut(false);
}
// Holds the trigger down for a single frame.
Routine CutPoint_BotRPG::Shoot() {
    _botInput->Shooting = true;
    co_await NextFrame{};
    _botInput->Shooting = false;
}
// Whoever dies with his finger on the trigger still fires.
void CutPoint_BotRPG::OnBrokenOff() {
    // BreakOff has already stopped the sequence, so the shot runs as a routine of its own. If he
    // is still alive, as when the level ends, nothing is fired.
    if (_actor && !_actor->IsAlive() && _botInput && IsLive()) StartRoutine(Shoot());
}

// ---- A place
Routine CutPoint_Enter::PlayIE() {
    co_await MoveUserOnPointIE(4);
    EnterEvent.Invoke(_actor);
    // The moment keeps running until then, so a break-off is still noticed while the scene holds
    // him.
    co_await Until{[this] { return _actor->Motion->TakesOrders(); }};  // the scene has given him back
}
