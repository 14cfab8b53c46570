// What a soldier does besides fighting: he goes to his place, takes cover, waits, burns and dies.
#pragma once
#include "game/characters/Humanoid.h"
#include "game/core/SoldierMotions.h"
#include "game/enemies/fire/BotBodyFire.h"
#include "game/enemies/soldier/modules/HumanoidBotStateModule.h"

class PlayerHumanoid;

// Takes his weapon and goes to his start point.
class HumanoidBotStartModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotStartModule, HumanoidBotStateModule)
public:
    struct Context {
        bool IsTeleport = false;
        HumanoidMotion::MoveModes MoveMode = HumanoidMotion::MoveModes::Run;
    };
    Context StartContext;

    void OverrideStartContext(Context context) { StartContext = context; }
    void OnStateEnter() override;
};
RECORD(HumanoidBotStartModule::Context, IsTeleport, MoveMode)

class HumanoidBotGoToModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotGoToModule, HumanoidBotStateModule)
public:
    bool CanWhileShoting = false;
    float AimAngleRange = 45;  // he fires on his way at targets this many degrees off straight ahead

    void OnStateEnter() override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Routine Go(bool teleported);
    void FireOnTheWay();

    RoutineHandle _cor;
};

// Waits until he is in cover.
class HumanoidBotEntryModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotEntryModule, HumanoidBotStateModule)
public:
    void OnStateEnter() override { StartRoutine(_cor, Wait()); }
    void OnStateExit(bool) override { StopRoutine(_cor); }

private:
    Routine Wait();

    RoutineHandle _cor;
};

// Stands about in some pose until he is disturbed.
class HumanoidBotCutIdleModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotCutIdleModule, HumanoidBotStateModule)
public:
    struct Context {
        SoldierMotion Action;
        bool DetectPlayerShooting = true;  // also hears blasts
        Ref<SceneObject> ObjectInHand;
        bool InstantiateObject = false;  // he holds a copy
        bool LeftHanded = false;
    };
    Context StartContext;
    Hook<> EnterEvent, EndEvent;

    void OverrideStartContext(Context context) { StartContext = std::move(context); }
    std::string ActionNameResolve() const;

    void OnStateEnter() override;
    void OnStateExit(bool wasInterrupted) override;

private:
    void TakeObject();
    void ExitState();
    void OnExplosion(Vec3) { ExitState(); }
    void OnPlayerShoot(Ref<PlayerHumanoid>);

    bool _isStanding = false;
};
RECORD(HumanoidBotCutIdleModule::Context, Action, DetectPlayerShooting, ObjectInHand, InstantiateObject,
       LeftHanded)

// Does nothing until a command comes.
class HumanoidBotWaitModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotWaitModule, HumanoidBotStateModule)
};

// Dies with a death motion.
class HumanoidBotDeadAnimModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotDeadAnimModule, HumanoidBotStateModule)
public:
    SoldierMotion DeadAnimation = "Death";

    void OnStateEnter() override;

private:
    void OnMotionEvent(std::string key);
};

// Dies and falls as a ragdoll.
class HumanoidBotDeadModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotDeadModule, HumanoidBotStateModule)
public:
    void OnStateEnter() override;
};

// Runs about in flames and dies at the end, unless the fire goes out first.
class HumanoidBotBurnModule : public HumanoidBotStateModule {
    COMPONENT(HumanoidBotBurnModule, HumanoidBotStateModule)
public:
    std::vector<BotBodyFire::AnimationData> DeathAnimations;

    void OnStateEnter() override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Routine Burn();
    void OnAnimationEvent(std::string key);

    bool _isKillCalled = false;
    RoutineHandle _cor;
};
