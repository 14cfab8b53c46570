#include "game/levels/fights/FightRoute.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/render/Drawable.h"
#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/Shelter.h"
#include "game/core/Layers.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/weapons/guns/BulletGun.h"

DESCRIBE(FightRoute) {
    FIELDS(End, ShelterCamera, EnemyHealth, EnemyDamage, HealAtShelter, HealUpTo, CompleteEvent);
    METHODS(Begin);
}

static constexpr float kAimedFor =
    9;  // metres, at which the enemies' templates hit as often as their tables say

// High places are hard to hit from below: they fill up last.
static void PutLowPostsFirst(Fight& fight) {
    float ground = fight.Shelter->Obj().Position().y;
    std::stable_partition(fight.Posts.begin(), fight.Posts.end(), [ground](const Ref<WayPoint>& post) {
        return std::fabs(post->Obj().Position().y - ground) < 1.5f;
    });
}

void FightRoute::OnCreated() {
    GameEvents::WeaponHitWithDamage.Add(this, &FightRoute::OnWeaponHit);
    for (const Ref<Fight>& fight : Obj().GetComponentsInChildren<Fight>()) {
        PutLowPostsFirst(*fight);
        if (!ShelterCamera) continue;
        auto shelter = fight->Shelter->Obj().GetComponentInChildren<Shelter>();
        if (!shelter->CameraConfig) ShelterCamera->Instantiate(&shelter->Obj());
    }
}

void FightRoute::Begin() {
    StartRoutine(_run, Run());
}

static bool IsAlive(const Ref<HumanoidBot>& enemy) {
    return enemy && enemy->HealthController->IsAlive();
}
int FightRoute::EnemiesLeft() const {
    return int(std::count_if(_enemies.begin(), _enemies.end(), IsAlive));
}

Routine FightRoute::Run() {
    for (const Ref<Fight>& fight : Obj().GetComponentsInChildren<Fight>()) {
        _enemies.clear();
        _shift = 0;
        co_await Lead(fight->Shelter);
        co_await WinFight(fight);
    }
    if (End) co_await Lead(End);
    CompleteEvent.Invoke();
}

Routine FightRoute::Lead(Ref<WayPoint> point) {
    Ref<Humanoid> player = LevelManager::Instance()->Player;
    player->GoTo(point);
    co_await NextFrame{};
    co_await Until{[player] { return !player->WaitGoToAction() && !player->Motion->InProcess(); }};
    if (point->HasShelter()) co_await Until{[player] { return player->Cover()->InCover(); }};
}

// ---- What the player sees
static bool IsSeen(Vec3 point) {
    constexpr uint32_t kWalls = LayerBit(Layers::Default) | LayerBit(Layers::Ground);
    const Camera* camera = Camera::Main();
    if (!camera) return false;
    Vec3 seen = camera->ToScreen(point), eye = camera->Obj().Position();
    bool isInPicture =
        seen.z > 0 && seen.x > 0 && seen.y > 0 && seen.x < Ui::Screen.x && seen.y < Ui::Screen.y;
    return isInPicture &&
           !Physics::Ray(eye, point - eye, Length(point - eye), {.Layers = kWalls, .Triggers = false});
}
static bool IsSeen(const HumanoidBody& body) {
    constexpr Vec3 kHelmet{0, 0.3f, 0};  // its top, from the head
    return IsSeen(body.Head->Pose().Point(kHelmet)) || IsSeen(body.SpineMid->Position()) ||
           IsSeen(body.Hips->Position()) || IsSeen(body.HandLeft->Position()) ||
           IsSeen(body.HandRight->Position()) || IsSeen(body.FootLeft->Position()) ||
           IsSeen(body.FootRight->Position());
}

// The crosshair goes to a chest, or to the head where only that looks out; to nobody behind a wall.
void FightRoute::PlaceAims() {
    for (const Ref<HumanoidBot>& enemy : _enemies) {
        if (!IsAlive(enemy)) continue;
        const HumanoidBody& body = *enemy->Controlled->Body;
        bool isChestSeen = IsSeen(body.SpineMid->Position());
        bool isHeadOnly = !isChestSeen && IsSeen(body.Head->Position());
        enemy->SelfTarget->SetAimTransform(isHeadOnly ? body.Head : body.SpineMid);
        enemy->SelfTarget->AutoAiming = isChestSeen || isHeadOnly;
    }
}

// ---- A fight
// The first ones wait already; another one comes for each that falls.
Routine FightRoute::WinFight(Ref<Fight> fight) {
    if (fight != Obj().GetComponentInChildren<Fight>()) HealPlayer();
    fight->BeginEvent.Invoke();
    size_t woken = 0;
    constexpr float kSoon = 6;
    float inVain = 0;     // seconds that the player has aimed since any of them was hurt
    bool isHard = false;  // his crosshair needs help
    while (woken < fight->Enemies.size() || EnemiesLeft() > 0) {
        if (woken < fight->Enemies.size() && EnemiesLeft() < fight->AtOnce) Wake(fight, woken++);
        else co_await NextFrame{};
        if (inVain > kSoon) isHard = true;
        if (isHard) PlaceAims();
        float left = HealthLeft();
        if (std::exchange(_health, left) != left) inVain = 0;
        if (LevelManager::Instance()->Player->CombatController->LookOut->IsLookOut) inVain += Time::Delta;
        if (_shift > kMostShifts) SendHome();
        if (inVain < fight->PatienceSeconds) continue;
        ChangePosts(*fight);
        inVain = 0;
    }
    fight->WonEvent.Invoke();
    co_await Seconds{fight->RestAfter};
}

// Where nobody stands, from that one on.
Ref<WayPoint> FightRoute::FindPost(const Fight& fight, size_t first) const {
    auto isTaken = [this](const Ref<WayPoint>& post) {
        return std::any_of(_enemies.begin(), _enemies.end(), [&](const Ref<HumanoidBot>& enemy) {
            return IsAlive(enemy) && enemy->StartWaypoint == post;
        });
    };
    for (size_t i = 0; i < fight.Posts.size(); ++i)
        if (const Ref<WayPoint>& post = fight.Posts[(first + i) % fight.Posts.size()]; !isTaken(post))
            return post;
    return fight.Posts[first % fight.Posts.size()];
}

void FightRoute::Wake(Ref<Fight> fight, size_t enemy) {
    Ref<WayPoint> post = FindPost(*fight, enemy);
    SceneObject& object = fight->Enemies[enemy]->Instantiate(post->Obj().Position(), post->Obj().Rotation());
    auto bot = object.GetComponent<HumanoidBot>();
    bot->StartWaypoint = post;
    bot->HealthController->SetInitialHealth(bot->HealthController->MaxHealth * EnemyHealth);
    if (bot->Loadout->FirstWeapon) bot->Loadout->FirstWeapon->DamageMultiplier *= EnemyDamage;
    if (auto* gun = Cast<BulletGun>(bot->Loadout->FirstWeapon.Get()))
        gun->Spread *= kAimedFor / Length(post->Obj().Position() - fight->Shelter->Obj().Position());
    _enemies.push_back(bot);
}

float FightRoute::HealthLeft() const {
    float sum = 0;
    for (const Ref<HumanoidBot>& enemy : _enemies)
        if (enemy) sum += enemy->HealthController->GetHealth();
    return sum;
}

// What they do to each other is no success of the player's.
void FightRoute::OnWeaponHit(Ref<Weapon>, std::string owner) {
    if (owner != "Player") _health = HealthLeft();
}

// Whoever can't be hit where he is goes on to the next place, unless no way leads down from his.
void FightRoute::ChangePosts(const Fight& fight) {
    ++_shift;
    std::vector<Ref<WayPoint>> posts;
    std::copy_if(fight.Posts.begin(), fight.Posts.end(), std::back_inserter(posts), [&](auto& post) {
        return Navigation::FindPath(fight.Shelter->Obj().Position(), post->Obj().Position()).Status ==
               PathStatus::Complete;
    });
    for (const Ref<HumanoidBot>& enemy : _enemies) {
        if (!IsAlive(enemy)) continue;
        auto post = std::find(posts.begin(), posts.end(), enemy->StartWaypoint);
        if (post == posts.end() || posts.size() < 2) continue;
        enemy->StartWaypoint = ++post == posts.end() ? posts.front() : *post;
        enemy->GoTo(enemy->StartWaypoint);
    }
}

// No fight lasts for ever: who still can't be hit is gone once nobody sees him.
void FightRoute::SendHome() {
    for (const Ref<HumanoidBot>& enemy : _enemies)
        if (IsAlive(enemy) && !IsSeen(*enemy->Controlled->Body)) World::Destroy(enemy->Obj());
}

void FightRoute::HealPlayer() {
    PlayerHealth& health = *LevelManager::Instance()->GetPlayer()->HealthController;
    if (health.IsAlive()) health.AddHealthUpTo(health.MaxHealth * HealAtShelter, health.MaxHealth * HealUpTo);
}
