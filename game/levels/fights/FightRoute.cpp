#include "game/levels/fights/FightRoute.h"

#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/Shelter.h"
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

int FightRoute::EnemiesLeft() const {
    return int(std::count_if(_enemies.begin(), _enemies.end(), [](const Ref<HumanoidBot>& enemy) {
        return enemy && enemy->HealthController->IsAlive();
    }));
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

// The first ones wait already; another one comes for each that falls.
Routine FightRoute::WinFight(Ref<Fight> fight) {
    if (fight != Obj().GetComponentInChildren<Fight>()) HealPlayer();
    fight->BeginEvent.Invoke();
    size_t woken = 0;
    float health = 0;
    double hurt = Time::Now;  // when any of them was hurt last
    while (woken < fight->Enemies.size() || EnemiesLeft() > 0) {
        if (woken < fight->Enemies.size() && EnemiesLeft() < fight->AtOnce) Wake(fight, woken++);
        else co_await NextFrame{};
        float left = HealthLeft();
        if (std::exchange(health, left) != left) hurt = Time::Now;
        if (Time::Now - hurt < fight->PatienceSeconds) continue;
        ChangePosts(fight);
        hurt = Time::Now;
    }
    fight->WonEvent.Invoke();
    co_await Seconds{fight->RestAfter};
}

void FightRoute::Wake(Ref<Fight> fight, size_t enemy) {
    Ref<WayPoint> post = fight->Posts[enemy % fight->Posts.size()];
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

// Whoever can't be hit where he is goes elsewhere; at last all are taken away: no fight lasts for ever.
void FightRoute::ChangePosts(Ref<Fight> fight) {
    constexpr size_t kMostChanges = 2;
    ++_shift;
    for (size_t i = 0; i < _enemies.size(); ++i) {
        if (!_enemies[i] || !_enemies[i]->HealthController->IsAlive()) continue;
        if (_shift > kMostChanges) World::Destroy(_enemies[i]->Obj());
        else _enemies[i]->GoTo(fight->Posts[(i + _shift) % fight->Posts.size()]);
    }
    if (_shift > kMostChanges) _enemies.clear();
}

void FightRoute::HealPlayer() {
    PlayerHealth& health = *LevelManager::Instance()->GetPlayer()->HealthController;
    if (health.IsAlive()) health.AddHealthUpTo(health.MaxHealth * HealAtShelter, health.MaxHealth * HealUpTo);
}
