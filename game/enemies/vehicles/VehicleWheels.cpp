#include "game/enemies/vehicles/VehicleWheels.h"

#include "engine/math/Random.h"
#include "game/weapons/blasts/ExplosionUtil.h"

bool VehicleWheel::Stand(float steer, Vec3 up, float reach, const SceneObject& car) const {
    const SceneObject* axle = Visual->Parent();
    auto hit =
        Physics::Ray(axle->Position(), -up, reach, {.Triggers = false, .Bodies = false, .Except = &car});
    Vec3 ground = hit ? hit->Point : axle->Position() - up * reach;
    Visual->SetPosition(ground + up * Radius);
    Visual->SetLocalRotation(Euler({Rotation, IsSteer ? steer : 0, 0}));
    return bool(hit);
}

void VehicleWheel::Roll(float metres) {
    constexpr float kDegreesPerMetre = 90;
    Rotation = std::remainder(Rotation + metres * kDegreesPerMetre, 360.f);
}

void VehicleWheel::StartAnyhow(float steer) {
    Rotation += float(Random::Range(-90, 90));
    Visual->SetLocalRotation(Euler({Rotation, IsSteer ? steer : 0, 0}));
}

void VehicleSteering::Follow(float heading, float factor, float speed) {
    constexpr float kMost = 45;
    float turn = AngleBetween(std::exchange(LastHeading, heading), heading) * Time::FixedDelta / Time::Delta;
    Angle += (std::clamp(turn * factor, -kMost, kMost) - Angle) * Clamp01(Time::Delta * speed);
}

void VehicleWreck::BlowUp(SceneObject& car, Vec3 lastStep, const std::vector<Ref<MeshRenderer>>& renderers,
                          const Ref<Material>& burnt) {
    ExplosionUtil::Explosion(
        {.Position = car.Position(), .Radius = 5, .Damage = 1000, .Force = 1, .Except = &car});
    if (auto body = car.GetComponent<Rigidbody>()) {
        body->SetKinematic(false);
        body->AddForce(lastStep * 3.6f, ForceMode::VelocityChange);
    }
    for (const Ref<MeshRenderer>& renderer : renderers)
        if (renderer) renderer->Material = burnt;
}
