#include "game/levels/fights/GuardWave.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/Shelter.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/soldier/HBotHandler.h"
#include "game/enemies/soldier/HBotReplacer.h"
#include "game/enemies/soldier/HumanoidBotLoadout.h"
#include "game/enemies/soldier/HumanoidBotTargetSetter.h"
#include "game/levels/fights/FightRoute.h"
#include "game/levels/fights/Sight.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/guns/BulletGun.h"
#include "game/weapons/mounted/WeaponStand.h"

DESCRIBE(GuardWave) {
    FIELDS(Posts, Enemies, AtOnce, TurnSeconds, PatienceSeconds, IsEndless, IsOnCall, ComeEvent);
    METHODS(Await, Begin, End, ComeFrom, TurnTo, TurnToPlayer);
}

static constexpr float kAimedFor = 9;  // metres: the distance for which the templates' spread is set
static constexpr int kMostShifts = 2;
static constexpr int kMostFallen = 5;  // bodies of one wave that lie about unseen

void GuardWave::OnCreated() {
    GameEvents::WeaponHitWithDamage.Add(this, &GuardWave::OnWeaponHit);
    _fight = Obj().GetComponentInParent<Fight>();
    PutLowPostsFirst();
    if (!_fight) return;
    _fight->WonEvent.Add(this, &GuardWave::End);
    if (IsOnCall) return;
    _fight->SetOutEvent.Add(this, &GuardWave::Await);
    _fight->BeginEvent.Add(this, &GuardWave::Begin);
}

bool GuardWave::IsAlive(const Ref<HBotHandler>& guard) {
    return guard && guard->Target && guard->IsAlive();
}
int GuardWave::EnemiesLeft() const {
    return int(std::count_if(_guards.begin(), _guards.end(), IsAlive));
}
float GuardWave::HealthLeft() const {
    float sum = 0;
    for (const Ref<HBotHandler>& guard : _guards)
        if (guard && guard->Target) sum += guard->GetHealth();
    return sum;
}

// ---- They come
// While a load lies on a post, fewer fight at once.
bool GuardWave::MayComeNow() const {
    bool isOneLeft = (IsEndless || _woken < Enemies.size()) && !Enemies.empty();
    int fighting = EnemiesLeft();
    return isOneLeft && fighting < AtOnce && (fighting == 0 || FindPost(0));
}

void GuardWave::Await() {
    while (EnemiesLeft() + 1 < AtOnce && _woken + 1 < Enemies.size()) Wake(true);
    StartRoutine(BringLateOne());
}
// The last of the first guards starts late, so that the player sees him run to his post.
Routine GuardWave::BringLateOne() {
    constexpr float kSoon = 5;  // seconds until the player is there
    Ref<HumanoidMotion> motion = The<PlayerHumanoid>->Controlled->Motion;
    co_await Until{
        [this, motion] { return _hasBegun || (motion->IsMoving() && motion->SecondsToGo() < kSoon); }};
    if (!_hasBegun && MayComeNow()) Wake(false);
}

void GuardWave::Begin() {
    if (std::exchange(_hasBegun, true)) return;
    _beginTime = Time::Now;
    StrengthenGuns();
    StartRoutine(_run, Run());
}

void GuardWave::Wake(bool waitsThere) {
    Ref<WayPoint> post = FindPost(_woken);
    if (!post) post = Posts[_woken % Posts.size()];
    std::optional<Vec3> start;
    if (!waitsThere) {
        ComeEvent.Invoke();
        start = FindStart(post->Obj().Position());
    }
    SceneObject& place = World::Create("Guard");
    // A guard who waits there stands upright in his first frame. Nobody may see that.
    constexpr Vec3 kOutOfSight{0, -50, 0};
    place.SetPose({start.value_or(post->Obj().Position() + kOutOfSight), post->Obj().Rotation()});
    Ref<HBotHandler> guard = place.AddComponent<HBotHandler>();
    guard->StartWayPoint = post;
    guard->InitContext.IsTeleport = !start;
    Ref<HBotReplacer> replacer = place.AddComponent<HBotReplacer>();
    replacer->Handler = guard;
    Ref<HumanoidBot> bot = replacer->Replace(Enemies[_woken++ % Enemies.size()], false);
    if (!start) {  // else he would aim at the place below the ground where he was created
        SceneObject& aim = *bot->Controlled->Body->IKController->LookAtPoint;
        aim.SetPosition(aim.Position() - kOutOfSight);
    }
    Strengthen(*bot, *post);
    if (_decoy) Turn(*bot);
    if (!_hasBegun) StartRoutine(HoldFire(guard, int(_guards.size())));
    if (_door && !waitsThere) _door->Enter(&bot->Obj());
    _guards.push_back(guard);
}
std::optional<Vec3> GuardWave::FindStart(Vec3 post) const {
    if (_door) return _door->Obj().Position();
    if (_hasBegun) return Sight::FindHiddenStart(post, {3, 5, 8, 12, 17});
    return Sight::FindHiddenStart(post, {8, 12, 17, 5, 3});  // far places first: the player sees a long run
}

// Makes a guard wait until the player is in the shelter and it is this guard's turn to fire.
Routine GuardWave::HoldFire(Ref<HBotHandler> guard, int turn) {
    auto isReady = [guard] { return !IsAlive(guard) || guard->Target->Controlled->Cover()->InCover(); };
    auto mayFire = [this, turn] { return _hasBegun && Time::Now >= _beginTime + turn * TurnSeconds; };
    co_await Until{[=] { return isReady(); }};
    if (!IsAlive(guard) || mayFire()) co_return;
    guard->Target->ToWait();
    co_await Until{[=] { return mayFire() && isReady(); }};
    if (IsAlive(guard)) guard->ToEntry();
}

// Applies the route's enemy health and damage, and adapts the guard's aim to the distance.
void GuardWave::Strengthen(HumanoidBot& bot, const WayPoint& post) const {
    Ref<FightRoute> route = Obj().GetComponentInParent<FightRoute>();
    if (route) bot.Strengthen(route->EnemyHealth, route->EnemyDamage);
    AimFor(bot.Loadout->FirstWeapon, post);
}

// Does the same for the guns that are mounted at the posts.
void GuardWave::StrengthenGuns() {
    Ref<FightRoute> route = Obj().GetComponentInParent<FightRoute>();
    for (const Ref<WayPoint>& post : Posts) {
        if (!post->ChildShelter || !post->ChildShelter->Stand) continue;
        const Ref<Weapon>& gun = post->ChildShelter->Stand->TargetWeapon;
        gun->DamageMultiplier *= route ? route->EnemyDamage : 1;
        AimFor(gun, *post);
    }
}

// Adapts the spread so that distant guards hit as often as near ones.
void GuardWave::AimFor(const Ref<Weapon>& weapon, const WayPoint& post) const {
    const SceneObject& shelter = _fight && _fight->Shelter ? _fight->Shelter->Obj() : Obj();
    float distance = Length(post.Obj().Position() - shelter.Position());
    if (auto* gun = Cast<BulletGun>(weapon.Get())) gun->Spread *= kAimedFor / distance;
}

// ---- The fight
Routine GuardWave::Run() {
    constexpr float kSoon = 6;
    float inVain = 0;     // seconds that the player has aimed since a guard was last hurt
    bool isHard = false;  // the player's crosshair needs help
    while (!HaveAllCome() || EnemiesLeft() > 0 || IsEndless) {
        if (MayComeNow()) {
            ClearFallen();
            Wake(false);
        }
        co_await NextFrame{};
        if (inVain > kSoon) isHard = true;
        if (isHard) HelpCrosshair();
        LeaveBuriedPosts();
        float left = HealthLeft();
        if (std::exchange(_health, left) != left) inVain = 0;
        if (The<PlayerHumanoid>->Controlled->CombatController->LookOut->IsLookOut) inVain += Time::Delta;
        if (_shift > kMostShifts) LeaveUnseen();
        if (inVain < PatienceSeconds) continue;
        ChangePosts();
        inVain = 0;
    }
}

// ---- Something else draws their fire
void GuardWave::TurnTo(Ref<AttackTarget> decoy) {
    _decoy = decoy;
    for (const Ref<HBotHandler>& guard : _guards)
        if (IsAlive(guard)) Turn(*guard->Target);
}
void GuardWave::Turn(HumanoidBot& bot) const {
    auto setter = bot.Obj().GetComponent<HumanoidBotTargetSetter>();
    if (!setter) {
        setter = bot.Obj().AddComponent<HumanoidBotTargetSetter>();
        setter->Bot = &bot;
        setter->AimToPlayerIsPlayerLookOut = setter->AimToPlayerIsTease = false;
    }
    setter->AimToPlayerIfNotShooting = !_decoy;
    setter->Targets = {_decoy};
    setter->Select(_decoy ? 0 : -1);
}

// ---- Where the player aims
// Only guards whom the player can see attract the crosshair.
void GuardWave::HelpCrosshair() {
    for (const Ref<HBotHandler>& guard : _guards) {
        if (!IsAlive(guard)) continue;
        const HumanoidBody& body = *guard->Target->Controlled->Body;
        guard->Target->SelfTarget->AutoAiming =
            Sight::Sees(body.SpineMid->Position()) || Sight::Sees(body.Head->Position());
    }
}

// Damage that guards do to each other doesn't count as the player's success.
void GuardWave::OnWeaponHit(Ref<Weapon>, std::string owner) {
    if (owner != "Player") _health = HealthLeft();
}

// No fight lasts for ever: guards who still can't be hit are removed once the player doesn't see them.
void GuardWave::LeaveUnseen() {
    if (!The<PlayerHumanoid>->Controlled->IsAlive()) return;  // the page names the guard who stopped him
    for (const Ref<HBotHandler>& guard : _guards)
        if (IsAlive(guard) && !Sight::Sees(*guard->Target->Controlled->Body))
            World::Destroy(guard->Target->Obj());
}

// Guards of an endless wave would lie about in heaps: the first who fell are removed while the player doesn't
// see them.
void GuardWave::ClearFallen() {
    auto hasFallen = [](const Ref<HBotHandler>& guard) {
        return guard && guard->Target && !guard->IsAlive();
    };
    auto fallen = std::count_if(_guards.begin(), _guards.end(), hasFallen);
    for (const Ref<HBotHandler>& guard : _guards) {
        if (fallen <= kMostFallen) return;
        if (!hasFallen(guard) || Sight::Sees(*guard->Target->Controlled->Body)) continue;
        if (const Ref<Weapon>& gun = guard->Target->Loadout->FirstWeapon) World::Destroy(gun->Obj());
        World::Destroy(guard->Target->Obj());
        --fallen;
    }
}

// The fight can be won while guards are left. They then go home.
void GuardWave::End() {
    StopRoutine(_run);
    if (EnemiesLeft() > 0) StartRoutine(_run, GoHome());
}
Routine GuardWave::GoHome() {
    Vec3 player = The<PlayerHumanoid>->Obj().Position();
    auto home = *std::max_element(Posts.begin(), Posts.end(), [player](auto& a, auto& b) {
        return Length(a->Obj().Position() - player) < Length(b->Obj().Position() - player);
    });
    for (const Ref<HBotHandler>& guard : _guards) {
        if (!IsAlive(guard)) continue;
        HumanoidBot& bot = *guard->Target;
        bot.SelfTarget->DisableTarget();
        if (home) bot.GoTo(home, HumanoidMotion::MoveModes::Run, false, bot.WaitState);
    }
    while (EnemiesLeft() > 0) {
        LeaveUnseen();
        co_await NextFrame{};
    }
}
