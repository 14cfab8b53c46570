#include "game/dev/checks/ShotCheck.h"

#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "game/weapons/Weapon.h"

namespace {

constexpr float kAside = 8, kAbove = 4, kStep = 2;  // degrees around a target that shots may miss by
constexpr float kRange = 60;                        // metres that a shot flies
constexpr float kGap = 0.5f;                        // metres from anything visible at which a shot may stop
constexpr int kFew = 3;                             // this many may be shots past an edge
constexpr int kSeen = 31;                           // a layer that the game doesn't use

// Adds colliders in the exact shape of everything that is drawn.
void AddSeen() {
    for (const Ref<MeshRenderer>& renderer : World::FindAll<MeshRenderer>()) {
        if (!renderer->Mesh || renderer->IsBackdrop) continue;
        SceneObject& seen = World::CreateAsleep("Seen", &renderer->Obj());
        seen.Layer = kSeen;
        auto collider = seen.AddComponent<MeshCollider>();
        collider->Model = renderer->Model;
        if (renderer->Model.empty()) collider->Mesh = TrianglesOf(*renderer->Mesh);
        seen.Wake();
    }
}

}  // namespace

void CheckShots(const std::string& scene, const std::vector<AimedShot>& shots) {
    AddSeen();
    std::map<std::string, int> stopped;
    for (const AimedShot& shot : shots) {
        Quat turn = LookRotation(shot.Target - shot.Eye);
        for (float yaw = -kAside; yaw <= kAside; yaw += kStep)
            for (float pitch = -kAbove; pitch <= kAbove; pitch += kStep) {
                Vec3 way = Rotate(turn * Euler({pitch, yaw, 0}), {0, 0, 1});
                auto hit =
                    Physics::Ray(shot.Eye, way, kRange,
                                 {.Layers = Weapon::DefaultShotMask(), .Triggers = false, .Bodies = false});
                if (hit && !Cast<MeshCollider>(hit->Collider.Get()) &&
                    Physics::Overlap(hit->Point, kGap, {.Layers = LayerBit(kSeen)}).empty())
                    ++stopped[hit->Object->Path()];
            }
    }
    for (auto& [path, count] : stopped)
        if (count > kFew)
            LogError("scenes/{0}.scene: {1} stops {2} shots where nothing is seen", scene, path, count);
}
