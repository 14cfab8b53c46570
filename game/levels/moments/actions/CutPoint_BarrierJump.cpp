/*
 * Plays the jump over a barrier: the clip's root motion replaces the actor's own until
 * EndAnimationEvent comes or WaitEvent gives up, and then he is restored.
 */
#include "game/levels/moments/actions/CutPoint_BarrierJump.h"

DESCRIBE(CutPoint_BarrierJump) {
    FIELDS(JumpAnimation, EndAnimationEvent, StartEvent, EndEvent);
}

Routine CutPoint_BarrierJump::PlayIE() {
    StartEvent.Invoke();
    LetMotionCarry(true);
    _actor->PrepareToCutscene();
    _actor->Motion->Disable();
    PlayMotion(JumpAnimation, 0.25f);
    co_await WaitEvent(EndAnimationEvent);
    LetMotionCarry(false);
    _actor->RestoreFromCutsceneWithWeapon();
    _actor->RestoreAnimator();
    _actor->Motion->Enable();
    EndEvent.Invoke();
}
