// A shooting range for tests: a rifle that looks along z and walls to fire at.
#pragma once
#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "game/weapons/ammo/AmmoDataSO.h"
#include "game/weapons/guns/Weapon_Rifle.h"
#include "tests/Support.h"

class RangeTest : public GameTest {
protected:
    RangeTest() {
        Content::SetFile("test/tracer.prefab", R"(
            + Tracer
              LineRenderer
              BulletTracer Tracer=this Lifetime=0.05
        )");
        Content::SetFile("test/ammo.asset", "AmmoDataSO TracerPrefab=test/tracer Impulse=100");
    }

    // Like a soldier who holds the weapon: starts the action, then presses it in each frame.
    void Hold(Weapon& weapon, double seconds) {
        if (!weapon.ActionActive()) weapon.ActionStart();
        for (int i = 0, frames = int(std::lround(seconds * 60)); i < frames; ++i) {
            Frame(1 / 60.f);
            weapon.ActionPress();
        }
    }
};
