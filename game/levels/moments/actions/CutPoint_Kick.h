// An actor kicks what is in front of him.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/CutPoint.h"

class CutPoint_Kick : public CutPoint {
    COMPONENT(CutPoint_Kick, CutPoint)
public:
    SoldierMotion KickAnimation = "KickCut";
    float KickAnimationDuration = 1;  // seconds
    Hook<> StartEvent, KickEvent, EndEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;

private:
    Routine PlayIE();
};
