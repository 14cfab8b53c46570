// The rocket launcher: its holder leans out while the action is held, and it fires on release, unless an
// obstacle is right in front of it.
#pragma once
#include "game/weapons/guns/Firearm.h"

class ExplodingCollisionRocket;

class Weapon_RPG : public Firearm, public IWeaponActionsLocker, public IWeaponUserData {
    COMPONENT(Weapon_RPG, Firearm)
public:
    enum class States { Idle, Preparing, Firing };

    Weapon_RPG() { Bullets = BulletMax = 1; }

    float PrepareTime = 0.1f;        // seconds from the release to the rocket
    float StayAfterShotTime = 0.2f;  // seconds that the holder stays in the open afterwards
    float BlockDistance = 3;         // metres ahead that must be free
    bool AutoAim = false;            // the rocket follows what was aimed at
    Ref<SceneObject> GrenadeView;    // the loaded rocket
    Ref<Prefab> GrenadePrefab;       // with an ExplodingCollisionRocket
    Hook<> PreparingEvent;
    Hook<> FiringEvent;  // the action is over, whether it fired or not

    States GetState() const { return _state; }
    bool IsActionAllowed() const { return _shot && !_blockedByDistance; }
    bool IsActionPrepared() const override { return _state == States::Preparing && IsActionAllowed(); }
    void PrepareAction();

    int FillAmmo(int count) override;  // always one rocket
    void ApplyWeaponUserData(const WeaponUserData& data) override { ApplyCharm(data.CharmKey); }
    bool SwapLock() const override { return _swapLock; }
    bool IsActionRunning() const override { return _state != States::Idle; }

    void OnCreated() override;

protected:
    void OnActionStart() override;
    void OnActionPress() override;
    void OnActionEnd(bool canceled) override;
    void OnUnGrip() override { EndAction(); }

private:
    void CaptureShot();
    Routine Fire();
    void LaunchRocket();
    void EndAction();

    bool _swapLock = false;
    States _state = States::Idle;
    std::optional<Pose> _shot;  // start and direction
    bool _blockedByDistance = false;
    Ref<ExplodingCollisionRocket> _sample;
    RoutineHandle _firing;
};
