// Guards who come a few at a time and fight from their posts. The first ones wait there when the player sets
// out; later ones come on foot from where he doesn't see. The goal is met when all have fallen.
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
    std::vector<Ref<WayPoint>> Posts;  // they are taken in this order, high ones last
    std::vector<Ref<Prefab>> Enemies;  // all who come, in this order; an endless wave then begins anew
    int AtOnce = 3;
    float TurnSeconds = 0;       // from one who opens fire to the next, once the player is in his shelter
    float PatienceSeconds = 12;  // without a hit, after which they change their posts
    bool IsEndless = false;  // they come until the fight's other goals are met; who is left then goes home
    bool IsOnCall = false;   // they come once the scene calls Begin, not with the fight
    Hook<> ComeEvent;        // another one is about to come

    void Await();  // the first ones take their posts and wait, one of them late
    void Begin();
    void End();
    void TurnTo(Ref<AttackTarget> decoy);  // they fire there, until TurnToPlayer
    void TurnToPlayer() { TurnTo(nullptr); }
    int EnemiesLeft() const;
    bool IsFighting() const { return _hasBegun && EnemiesLeft() > 0; }
    // The next ones; it hears of each as of one who arrives.
    void ComeFrom(Ref<WayPoint> door) { _door = door; }

    bool IsComplete() const override { return IsEndless || (HaveAllCome() && EnemiesLeft() == 0); }

    void OnCreated() override;

private:
    static bool IsAlive(const Ref<HBotHandler>&);
    bool HaveAllCome() const { return _hasBegun && _woken >= Enemies.size(); }
    float HealthLeft() const;  // of all

    // ---- They come
    bool MayComeNow() const;
    Routine BringLateOne();
    void Wake(bool waitsThere);
    std::optional<Vec3> FindStart(Vec3 post) const;  // for who comes on foot; none: he stands there at once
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
    int _shift = 0;     // how often they changed their posts
    float _health = 0;  // of all, when it was looked at last
    RoutineHandle _run;
};
