/*
 * Watches a running level and ends the program at the first fault it finds. Some faults are
 * reported at once, others only after they have lasted over several checks. Whenever no level
 * runs, the state of most checks is reset, so that one level's objects and times don't reach into
 * the next. The log is read as well, so that a warning or an error from elsewhere ends the run
 * too.
 */
#include "game/dev/watch/PlayWatch.h"

#include "engine/content/Scenes.h"
#include "engine/physics/Physics.h"
#include "engine/program/App.h"
#include "engine/render/camera/Camera.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/enemies/drone/QuadrocopterBot.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/vehicles/BotCarController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/transports/Transport_Pickup.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/ui/controls/PlayerControllsUI.h"
#include "game/weapons/damage/IDamageable.h"

DESCRIBE(PlayWatch) {}

static constexpr double kEvery = 0.25, kMoment = 1, kDull = 12;  // seconds
static constexpr float kHigh = 1.2f, kDeep = 0.3f;  // metres from the ground; a car's bed is 1 m high
static constexpr float kFar = 20;                   // metres down in which ground is searched for
static constexpr float kChest = 0.04f;              // metres around its middle

void PlayWatch::OnFrame() {
    auto say = [this](const SceneObject& thing, const std::string& fault) { Say(thing, fault); };
    // Stands before the time gate and outside the test for a running level, since it also has to
    // see the state in which a level is won.
    _due.Look(say);
    if (Time::Now < _nextLook) return;
    _nextLook = Time::Now + kEvery;
    auto level = The<LevelManager>;
    auto player = The<PlayerHumanoid>;
    if (level && level->State() == LevelManager::States::Run && player && player->IsInitialized) {
        if (_lulls->Lasts() > kDull) Say(player->Obj(), Format("notices nothing for {0} s", kDull));
        LookAtFight(*player->Controlled);
        LookAtCrosshair(*player->Controlled);
        for (const Ref<Humanoid>& soldier : World::FindAll<Humanoid>())
            if (soldier->IsInitialized && soldier->IsAlive() && !soldier->IsInCutScene())
                LookAtSoldier(*soldier);
        for (const Ref<BotCarController>& car : World::FindAll<BotCarController>())
            if (car->IsAlive()) LookAtCar(car->Obj());
        for (const Ref<Transport_Pickup>& car : World::FindAll<Transport_Pickup>()) LookAtCar(car->Obj());
        for (const Ref<QuadrocopterBot>& drone : World::FindAll<QuadrocopterBot>())
            if (!drone->IsComplete()) LookAtDrone(drone->Obj());
        _fallen.Look(say);
        _targets.Look(*player, say);
    } else {
        // Reported times count from here. The faults and the two watches hold addresses of the
        // level's objects, which must not outlive it.
        _levelStart = Time::Now;
        _faults.clear();
        _fallen = {};
        _targets = {};
    }
    ReadLog();
}

// This looks along the same line as the crosshair and the bullets.
void PlayWatch::LookAtFight(const Humanoid& player) {
    if (!player.CombatController->LookOut->IsLookOut) return;
    Vec3 eye = Camera::Main()->Obj().Position();
    for (const Ref<HumanoidBot>& bot : World::FindAll<HumanoidBot>()) {
        if (!bot->Controlled->IsAlive()) continue;
        // The direction isn't normalised; its length is passed as the range, so the ray ends at
        // the guard's chest.
        Vec3 way = bot->Controlled->Body->SpineMid->Position() - eye;
        auto hit = Physics::Ray(eye, way, Length(way),
                                {.Layers = Weapon::DefaultShotMask(), .Except = &player.Obj()});
        // Solid cover may stop a shot. Only a trigger without anything damageable above it counts,
        // because the player can't see why his bullets end there.
        if (hit && hit->Collider->IsTrigger && !hit->Object->GetComponentInParent<IDamageable>())
            Lasts(*hit->Object, "is unseen and stops shots");
    }
}

// A fault must last, since the camera may still be on its way when the player leans out.
void PlayWatch::LookAtCrosshair(const Humanoid& player) {
    constexpr float kHalf = 0.05f, kFar = 20;  // metres
    bool isHisOwn = The<MainCameraSM>->GetActiveGroup() == int(MainCameraSM::CameraGroups::Base);
    if (!isHisOwn || !player.CombatController->LookOut->IsLookOut) return;
    Camera::SightLine sight =
        Camera::Main()->Through(The<PlayerControllsUI>->CrosshairRoot->ScreenPosition());
    // The filter has only the player's layer, so walls and guards on the way don't matter. The ray
    // is 5 cm thick on each side.
    if (Physics::SphereCast(sight.From, kHalf, sight.Direction, kFar, {.Layers = LayerBit(Layers::Player)}))
        Lasts(player.Obj(), "stands before what he aims at");
}

void PlayWatch::LookAtSoldier(const Humanoid& soldier) {
    const HumanoidBody& body = *soldier.Body;
    QueryFilter solid{.Layers = Layers::Walls, .Triggers = false, .Except = &soldier.Obj()};
    auto ground = Physics::Ray(body.Hips->Position(), {0, -1, 0}, kFar, solid);
    // The lower foot decides, so a leg lifted in a stride isn't taken for standing in the air.
    float feet = std::min(body.FootLeft->Position().y, body.FootRight->Position().y);
    // No ground within 20 m counts as air as well, which also lets the next branch use the ground
    // without a test. Feet 1 m up, as on a car's bed, pass; 1.5 m don't.
    if (!ground || feet - ground->Point.y > kHigh) Lasts(soldier.Obj(), "stands in the air");
    else if (ground->Point.y - feet > kDeep) Lasts(soldier.Obj(), "stands in " + ground->Object->Path());
    // Each collider makes its own text and so its own span, and moving from one to another starts
    // the time anew.
    for (const Collider* thing : Physics::Overlap(body.SpineMid->Position(), kChest, solid))
        Lasts(soldier.Obj(), "is inside " + thing->Obj().Path());
}

// A car follows its road, whatever stands there.
void PlayWatch::LookAtCar(const SceneObject& car) {
    constexpr float kHalf = 1.8f, kWide = 0.6f, kHigh = 1.2f;  // metres
    // Sweeps a ball from 1.8 m behind the car's origin to 1.8 m before it. With its middle at 1.2
    // m and a radius of 0.6 m it covers heights from 0.6 to 1.8 m, so kerbs and the road itself
    // aren't touched.
    auto thing = Physics::SphereCast(
        car.Pose().Point({0, kHigh, -kHalf}), kWide, car.Forward(), 2 * kHalf,
        {.Layers = LayerBit(Layers::Default), .Triggers = false, .Bodies = false, .Except = &car});
    if (thing) Say(car, "drives through " + thing->Object->Path());
}

void PlayWatch::LookAtDrone(const SceneObject& drone) {
    constexpr float kHalf = 0.45f;  // metres
    for (const Collider* thing : Physics::Overlap(
             drone.Position(), kHalf, {.Layers = Layers::Walls, .Triggers = false, .Bodies = false}))
        Say(drone, "flies through " + thing->Obj().Path());
}

// Reports a fault only once it has lasted for a while: somebody may run through an edge.
void PlayWatch::Lasts(const SceneObject& thing, const std::string& fault) {
    // The key is the thing together with the text. An existing span is kept, and only a new one
    // begins now.
    Span& span = _faults.try_emplace({&thing, fault}, Span{Time::Now, Time::Now}).first->second;
    // A gap of more than 0.375 s means that a check in between didn't find the fault, so the count
    // starts again. With checks exactly 0.25 s apart, the sixth in a row, at 1.25 s, is the first
    // to exceed kMoment.
    if (Time::Now - span.Last > 1.5 * kEvery) span.First = Time::Now;
    span.Last = Time::Now;
    if (span.Last - span.First > kMoment) Say(thing, fault);
}

void PlayWatch::Say(const SceneObject& thing, const std::string& fault) const {
    // Nothing more is reported while the program is ending, so later faults don't bury the one
    // that ended it.
    if (App::IsEnding()) return;
    LogError("{0}, {1:1} s: {2} at {3} {4}", Scenes::ActiveName(), Time::Now - _levelStart, thing.Path(),
             thing.Position(), fault);
    App::Quit();
}

void PlayWatch::ReadLog() {
    uint64_t count = LogLines::Count();
    // Takes just the lines added since the last call: with 120 read and 123 counted, the last
    // three. The exchange stores the new count in the same step, so no line is judged twice.
    for (const LogLine& line : LogLines::Recent(size_t(count - std::exchange(_linesRead, count))))
        if (line.Level != LogLevel::Info && !line.Text.starts_with("Cheat: ")) App::Quit();
}
