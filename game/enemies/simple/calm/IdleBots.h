// Keep a simple soldier sitting, talking or on the phone until a shot or a blast wakes him.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/core/damage/DamageData.h"

class PlayerHumanoid;
class SimpleBot;

class IdleBotBase : public Component {
    COMPONENT(IdleBotBase, Component)
public:
    SoldierMotion IdleName;            // empty: he is left alone
    bool DetectPlayerShooting = true;  // else only the scene wakes him
    bool LeftHanded = true;
    Ref<SceneObject> ObjectInHand;  // he drops it when he wakes
    Hook<> EnterEvent, EndEvent;

    void ToIdleState();
    void ToNormalState();
    void ToNormalStateWithoutAnim();  // his pose stays, and he does not start to fight
    void DropObjectInHand();

    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override { StopListening(); }

protected:
    virtual Ref<SimpleBot> Target() const { return {}; }
    bool CanActive() const { return !IdleName.empty(); }

private:
    Routine BeginIdle();
    void StopListening();
    void OnPlayerShoot(Ref<PlayerHumanoid>);
    void OnExplosion(Vec3) { ToNormalState(); }
    void OnBotDead(DamageData) { ToNormalStateWithoutAnim(); }

    bool _isIdle = false;
};

class IdleBotController : public IdleBotBase {
    COMPONENT(IdleBotController, IdleBotBase)
public:
    Ref<SimpleBot> Bot;

protected:
    Ref<SimpleBot> Target() const override { return Bot; }
};
