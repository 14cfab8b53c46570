#include "game/player/ExposedPoint.h"

#include "engine/physics/Physics.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/core/Layers.h"
#include "game/core/Order.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/targets/AttackTarget.h"

DESCRIBE(ExposedPoint) {
    FIELDS(Player);
    NEEDS(Player);
    LATE_ORDER(LateOrder::AfterIk);
}

void ExposedPoint::OnLateFrame() {
    constexpr double kEvery = 0.2;                    // seconds
    constexpr float kShoulder = 0.1f, kHead = 0.35f;  // metres above his chest
    Vec3 chest = Player->Controlled->Body->SpineMid->Position();
    if (Time::Now >= _nextLook) {
        _nextLook = Time::Now + kEvery;
        _above = IsHidden(chest + Vec3{0, kShoulder, 0}) ? kHead : 0;
    }
    Obj().SetPosition(chest + Vec3{0, _above, 0});
}

// Whether something close in front of the point hides it from the nearest enemy.
bool ExposedPoint::IsHidden(Vec3 point) const {
    constexpr float kCover = 5;  // metres
    auto enemy = AttackTargets::TryGetNearest(
        point, nullptr, -1, [this](const AttackTarget& it) { return Player->Faction.IsEnemy(it.Tag); });
    if (!enemy) return false;
    Vec3 way = Normalized(point - enemy->AimTransform().Position());
    return bool(Physics::Ray(point - way * kCover, way, kCover,
                             {.Layers = LayerBit(Layers::Default), .Triggers = false}));
}
