// An actor jumps over a barrier, carried by the animation. It plays again for the next actor who comes.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/CutPoint.h"

class CutPoint_BarrierJump : public CutPoint {
    COMPONENT(CutPoint_BarrierJump, CutPoint)
public:
    SoldierMotion JumpAnimation;
    SoldierClipEvent EndAnimationEvent = "end";
    Hook<> StartEvent, EndEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnEnded() override { _actor = nullptr; }

private:
    Routine PlayIE();
};
