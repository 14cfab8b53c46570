// Guards who come a few at a time and fight from their posts. The first ones are there when the player sets
// out; later ones come on foot from places out of sight. The goal is met when all have fallen.
#pragma once
#include "game/characters/cover/WayPoint.h"
#include "game/core/ICondition.h"

class AttackTarget;
class Fight;
class HBotHandler;
class HumanoidBot;
class Weapon;

class GuardWave : public Component, public ICondition {
    COMPONENT(GuardWave, Component)
public:
    std::vector<Ref<WayPoint>> Posts;  // filled in this order, high ones last
    std::vector<Ref<Prefab>> Enemies;  // in order of arrival; an endless wave then starts again
    int AtOnce = 3;
    float TurnSeconds = 0;       // from one guard opening fire to the next, once the player is in the shelter
    float PatienceSeconds = 12;  // without a hit until the guards change posts
    bool IsEndless = false;      // they come until the fight's other goals are met; the rest then go home
    bool IsOnCall = false;       // they come when the scene calls Begin, not when the fight begins
    Hook<> ComeEvent;            // another guard is about to come

    void Await();  // the first ones take their posts and wait, one of them late
    void Begin();
    void End();
    void TurnTo(Ref<AttackTarget> decoy);  // the guards fire at the decoy until TurnToPlayer
    void TurnToPlayer() { TurnTo(nullptr); }
    int EnemiesLeft() const;
    bool IsFighting() const { return _hasBegun && EnemiesLeft() > 0; }
    // The next guards start at `door`, which gets an Enter call for each of them.
    void ComeFrom(Ref<WayPoint> door) { _door = door; }

    bool IsComplete() const override { return IsEndless || (HaveAllCome() && EnemiesLeft() == 0); }

    void OnCreated() override;

private:
    static bool IsAlive(const Ref<HBotHandler>&);
    bool HaveAllCome() const { return _hasBegun && _woken >= Enemies.size(); }
    float HealthLeft() const;  // of all guards

    // ---- They come
    bool MayComeNow() const;
    Routine BringLateOne();
    void Wake(bool waitsThere);
    std::optional<Vec3> FindStart(Vec3 post) const;  // where he starts; nullopt: at his post
    Routine HoldFire(Ref<HBotHandler> guard, int turn);
    void Strengthen(HumanoidBot& bot, const WayPoint& post) const;
    void StrengthenGuns();
    void AimFor(const Ref<Weapon>& weapon, const WayPoint& post) const;

    // ---- They fight, until all have fallen or the fight is won without them
    Routine Run();
    void Turn(HumanoidBot& bot) const;
    void HelpCrosshair();
    void OnWeaponHit(Ref<Weapon>, std::string owner);
    void LeaveUnseen();
    void ClearFallen();
    Routine GoHome();

    // ---- Where they stand
    void PutLowPostsFirst();
    Ref<WayPoint> FindPost(size_t first) const;
    void ChangePosts();
    void LeaveBuriedPosts();
    static void Send(HBotHandler& guard, const Ref<WayPoint>& post);

    Ref<Fight> _fight;
    Ref<AttackTarget> _decoy;
    Ref<WayPoint> _door;
    std::vector<Ref<HBotHandler>> _guards;
    size_t _woken = 0;
    bool _hasBegun = false;
    double _beginTime = 0;
    int _shift = 0;     // how often the guards changed posts
    float _health = 0;  // HealthLeft at the last check
    RoutineHandle _run;
};
