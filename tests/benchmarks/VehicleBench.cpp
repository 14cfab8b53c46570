// What vehicles cost in ms per frame: keeping a car and a tank on hilly ground, and a fight against machines.
#include <cstdio>

#include "engine/content/Scenes.h"
#include "engine/engine.h"
#include "engine/math/Spline.h"
#include "engine/math/TriangleMesh.h"
#include "engine/physics/Collider.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

constexpr int kFrames = 600, kWide = 50, kLong = 200;

void MakeHills() {
    auto hills = std::make_shared<TriangleMesh>();
    for (int z = 0; z <= kLong; ++z)
        for (int x = 0; x <= kWide; ++x) {
            float east = float(x - kWide / 2) * 0.7f, north = float(z) * 0.7f - 20;
            hills->Points.push_back(
                {east, std::sin(north * 0.22f) * 0.5f + std::sin(north * 1.1f + east * 0.6f) * 0.12f, north});
        }
    for (int z = 0; z < kLong; ++z)
        for (int x = 0; x < kWide; ++x) {
            int a = z * (kWide + 1) + x, b = a + kWide + 1;
            hills->Corners.insert(hills->Corners.end(), {a, b, a + 1, a + 1, b, b + 1});
        }
    SceneObject& ground = World::CreateAsleep("Hills");
    ground.AddComponent<MeshCollider>()->Mesh = hills;
    ground.Wake();
}

double Measure(const char* vehicles) {
    BeginRun();
    Content::SetFile("scenes/Drive.scene", vehicles);
    Scenes::LoadNow("Drive");
    MakeHills();
    for (int i = 0; i < 60; ++i) World::Step(1 / 60.f);
    double start = CpuTime();
    for (int i = 0; i < kFrames; ++i) World::Step(1 / 60.f);
    return (CpuTime() - start) / kFrames;
}

}  // namespace

int main() {
    Content::SetFolder("content");
    double nothing = Measure("+ Nothing");
    double both = Measure(R"(
+ Way
  Spline Points=[[0 0 -10] [2 0 20] [-2 0 50] [0 0 110]]
+ Car
  SplineWalker Spline=Way Speed=9
  Rigidbody IsKinematic=true
  BoxCollider Center=[0 1 0] Size=[2 1.4 5]
  GroundFollower
+ Track
  Spline Points=[[5 0 -10] [5 0 110]]
+ Tank
  SplineWalker Spline=Track Speed=3
  GroundFollower Base=[2.8 4.2] Hull=Hull
  + Hull
    Rigidbody IsKinematic=true
    BoxCollider Center=[0 0.9 0] Size=[3.4 1.3 6]
)");
    std::printf("a car and a tank follow the ground: %.3f ms a frame\n", both - nothing);
    double fight = Measure(R"(
+ Foe at 0 1.5 -12
  AttackTarget Tag=0
+ Way
  Spline Points=[[4 0 110] [2 0 50] [-2 0 20] [0 0 0]]
+ Car < vehicles/toll_car/toll_car at 4 0 110
  ~ :BotCarController StartPath=Way
+ Route
  TankRoute Waypoints=[Far]
  + Far at -6 0 90
    TankWaypoint
+ Tank < vehicles/tank/tank at -6 0 30
+ Orders
  CallOnStart Delay=0.1
    Event -> Tank.MoveTo(Route)
    Event -> Tank.EnableCombat()
+ Flight < vehicles/helicopter/flight at 0 0 30
  ~ Volley
    ~ :SimpleEventRelay
      onInvoke -> Helicopter:HelicopterMover.ShootTo(/Foe)
  ~ Sides on
+ Drone1 < vehicles/drone/flight at -12 3 20 turn 180
+ Drone2 < vehicles/drone/flight at -4 3 20 turn 180
+ Drone3 < vehicles/drone/flight at 4 3 20 turn 180
+ Drone4 < vehicles/drone/flight at 12 3 20 turn 180
)");
    std::printf("a tank, a car, a helicopter and four drones fight: %.3f ms a frame\n", fight - nothing);
    World::Clear();
}
