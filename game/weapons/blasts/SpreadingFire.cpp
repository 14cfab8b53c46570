#include "game/weapons/blasts/SpreadingFire.h"

#include "engine/physics/Physics.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/weapons/blasts/DamageArea.h"

DESCRIBE(SpreadingFire) {
    FIELDS(SummaryDamage, DamageTickDelay, DamageTicks, Radius, Step, RadialStep, FirePartTemplate);
    METHODS(ApplyDamage);
}

void SpreadingFire::OnStarted() {
    _lastDamageTime = Time::Now + DamageTickDelay / 2;  // half a tick late: the area deals its tick first
    if (auto area = Obj().GetComponent<DamageArea>()) {
        area->DamagePerTick = Divide(SummaryDamage, DamageTicks);
        area->DamageTickDelay = DamageTickDelay;
        area->Radius = Radius;
    }
    StartRoutine(Spread(FindGround()));
}

std::vector<Vec3> SpreadingFire::FindGround() const {
    constexpr float kLeast = 0.001f, kDepth = 2, kLift = 0.2f;  // kLift: the fire itself lies on the ground
    std::vector<Vec3> points;
    float step = std::max(Step, kLeast), radial = std::max(RadialStep, kLeast);
    if (Radius <= step) return points;
    float ring = step;
    do {
        float turn = 360 / (ring * 360 * kRadians / radial);
        for (float angle = 0; angle < 360; angle += turn) {
            Vec3 above = Obj().Position() + Rotate(AxisAngle({0, 1, 0}, angle), {-ring, kLift, 0});
            if (auto ground = Physics::Ray(above, {0, -1, 0}, kDepth + kLift))
                points.push_back(ground->Point);
        }
        ring += step;
    } while (ring < Radius);
    return points;
}

Routine SpreadingFire::Spread(std::vector<Vec3> points) {
    for (Vec3 point : points) {
        if (!FirePartTemplate) co_return;
        FirePartTemplate->Instantiate(point, {}, &Obj()).SetActive(true);
        co_await Seconds{0.01};
    }
}

void SpreadingFire::OnFrame() {
    if (_damageTick >= DamageTicks || Time::Now <= _lastDamageTime + DamageTickDelay) return;
    _lastDamageTime = Time::Now;
    if (++_damageTick >= DamageTicks) StartRoutine(DieOut());
}

Routine SpreadingFire::DieOut() {
    for (auto& particles : Obj().GetComponentsInChildren<ParticleSystem>()) particles->Stop();
    if (auto area = Obj().GetComponent<DamageArea>()) area->Deactive();
    co_await Seconds{2};
    World::Destroy(Obj());
}
