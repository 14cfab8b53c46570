// The player kills an enemy from behind.
#pragma once
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/moments/CutPoint.h"

class CutPoint_KillByHand : public CutPoint {
    COMPONENT(CutPoint_KillByHand, CutPoint)
public:
    Ref<SimpleBot> Bot;  // the victim: set Bot, HBot or both
    Ref<HumanoidBot> HBot;
    Ref<SceneObject> KillCamera;
    float KillCameraTransition = 1, RerutnCameraTransition = 1;  // seconds
    Hook<> StartKillEvent, KillEvent, EndEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;

private:
    Routine PlayIE();
    bool BotIsAlive() const;
    std::vector<Ref<Humanoid>> Victims() const;
    void OnBotEvent(std::string key);

    Ref<Weapon> _selectedWeapon;
};
