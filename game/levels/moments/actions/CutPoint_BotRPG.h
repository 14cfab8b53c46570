// An enemy leans out and fires a rocket at the player, who sees it coming.
#pragma once
#include "game/enemies/simple/SimpleBot.h"
#include "game/levels/moments/CutPoint.h"

class CutPoint_BotRPG : public CutPoint {
    COMPONENT(CutPoint_BotRPG, CutPoint)
public:
    Ref<SceneObject> LookCameraPoint;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnBrokenOff() override;

private:
    Routine PlayIE();
    Routine Shoot();

    Ref<SimpleBot> _bot;
    Ref<HumanoidInput> _botInput;
};
