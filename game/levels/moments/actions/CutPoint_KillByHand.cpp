/*
 * Plays a kill in which the player's and the victims' clips run side by side. PlayIE prepares both
 * sides and waits for "end" from the player's clip. Meanwhile his other events switch the camera
 * and the weapon in OnUserAnimationEvent, and the "kill" event of a victim's clip causes the death
 * in OnBotEvent.
 */
#include "game/levels/moments/actions/CutPoint_KillByHand.h"

#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/equip/HumanoidEquipController.h"

DESCRIBE(CutPoint_KillByHand) {
    FIELDS(Bot, HBot, KillCamera, KillCameraTransition, RerutnCameraTransition, StartKillEvent, KillEvent,
           EndEvent);
}

bool CutPoint_KillByHand::BotIsAlive() const {
    // If both are set, Bot alone decides: with Bot dead and HBot alive the scene is skipped.
    return Bot ? Bot->IsAlive() : HBot && HBot->HealthController->IsAlive();
}
std::vector<Ref<Humanoid>> CutPoint_KillByHand::Victims() const {
    std::vector<Ref<Humanoid>> victims;
    if (Bot) victims.push_back(Bot->Controlled);
    if (HBot) victims.push_back(HBot->Controlled);
    return victims;
}

Routine CutPoint_KillByHand::PlayIE() {
    // Checked before anything is taken over, so there is nothing to restore on this way out.
    if (!BotIsAlive()) {
        EndEvent.Invoke();
        co_return;
    }
    HideControlls();
    if (Bot) Bot->DisableAttackTarget();
    if (HBot && HBot->SelfTarget) HBot->SelfTarget->DisableTarget();
    for (const Ref<Humanoid>& victim : Victims())
        victim->Animation->EventsListener().Event.Add(this, &CutPoint_KillByHand::OnBotEvent);
    _actor->PrepareToCutscene();
    if (_playerControlls) _playerControlls->ResetCrosshairToCenter();
    PlayMotion("KillByHand", 0.25f);
    for (const Ref<Humanoid>& victim : Victims()) CrossFade(&victim->GetAnimator(), "DeadFromHand", 0.2f);
    StartKillEvent.Invoke();
    co_await Seconds{0.5};
    for (const Ref<Humanoid>& victim : Victims()) victim->EquipController->DropSelected({}, {});
    // If "end" never comes, the wait runs out and the player still gets his soldier and controls
    // back.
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
        // "weapon_show" relies on this, so the clip has to send "weapon_hide" first.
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
