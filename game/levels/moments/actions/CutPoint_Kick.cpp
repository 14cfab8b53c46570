/*
 * Plays a kick for a fixed time, carried by root motion, and hides the controls only if the actor
 * is the player.
 */
#include "game/levels/moments/actions/CutPoint_Kick.h"

DESCRIBE(CutPoint_Kick) {
    FIELDS(KickAnimation, KickAnimationDuration, StartEvent, KickEvent, EndEvent);
}

Routine CutPoint_Kick::PlayIE() {
    StartEvent.Invoke();
    LetMotionCarry(true);
    if (ActorType == ActorTypes::Player) HideControlls();
    _actor->PrepareToCutscene();
    PlayMotion(KickAnimation, 0.2f);
    // "Action" has to come within this time, as the listener is removed right after the sequence.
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
