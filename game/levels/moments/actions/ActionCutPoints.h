// Short actions on the way: none is a goal, none gives anything.
#pragma once
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/moments/CutPoint.h"

// Somebody kicks what stands before him.
class CutPoint_Kick : public CutPoint {
    COMPONENT(CutPoint_Kick, CutPoint)
public:
    StateName KickAnimation = "KickCut";
    float KickAnimationDuration = 1;  // seconds
    Hook<> StartEvent, KickEvent, EndEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;

private:
    Routine PlayIE();
};

// He jumps over a barrier. The motion carries him, and the next one who comes jumps too.
class CutPoint_BarrierJump : public CutPoint {
    COMPONENT(CutPoint_BarrierJump, CutPoint)
public:
    StateName JumpAnimation;
    ClipEventName EndAnimationEvent = "end";
    Hook<> StartEvent, EndEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnEnded() override { _actor = nullptr; }

private:
    Routine PlayIE();
};

// The player kills an enemy from behind.
class CutPoint_KillByHand : public CutPoint {
    COMPONENT(CutPoint_KillByHand, CutPoint)
public:
    Ref<SimpleBot> Bot;  // the victim: one of the two, or both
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

// An enemy leans out and fires a rocket at the player, who sees it coming.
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

// He walks onto the point; the scene does the rest.
class CutPoint_Enter : public CutPoint {
    COMPONENT(CutPoint_Enter, CutPoint)
public:
    Hook<Ref<Humanoid>> EnterEvent;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }

private:
    Routine PlayIE();
};
