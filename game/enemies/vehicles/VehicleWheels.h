// What all driven cars share: wheels that roll, steer and stand on the ground, and how a car ends.
#pragma once
#include "engine/physics/Rigidbody.h"
#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"

struct VehicleWheel {
    Ref<SceneObject> Visual;  // below its axle
    bool IsSteer = false;
    float Rotation = 0;  // degrees
    float Radius = 0.4f;

    // Puts the wheel on the ground, at most `reach` below its axle. Gives false in the air: there it hangs
    // that far down.
    bool Stand(float steer, Vec3 up, float reach, const SceneObject& car) const;
    void Roll(float metres);
    void StartAnyhow(float steer);  // at a random angle, so that wheels don't look alike
};
RECORD(VehicleWheel, Visual, IsSteer, Rotation, Radius)

struct VehicleSteering {
    float Angle = 0;  // degrees
    float LastHeading = 0;

    // Steers by how fast the car turns: `factor` degrees for each degree of the car in a physics step.
    // `speed` is how fast the steering follows, per second.
    void Follow(float heading, float factor, float speed);
};

struct VehicleWreck {
    static void BlowUp(SceneObject& car, Vec3 lastStep, const std::vector<Ref<MeshRenderer>>& renderers,
                       const Ref<Material>& burnt);
};
