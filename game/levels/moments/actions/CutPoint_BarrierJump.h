// Somebody jumps over a barrier. The motion carries him, and the next one who comes jumps too.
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
