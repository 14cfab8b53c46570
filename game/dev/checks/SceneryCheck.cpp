/*
 * Checks the placed pieces of a scene for meshes that flicker, boxes that sink too deep into each
 * other and objects that float. The box colliders are turned into pieces once, and the overlap and
 * foot checks share that list; the flicker check gathers rendered meshes itself and returns its
 * faults from a lambda instead of logging them. Objects are taken from the World and from Physics,
 * so the scene must be loaded before the call, and its name serves only for messages.
 */
#include "game/dev/checks/SceneryCheck.h"

#include "engine/content/text/ContentCheck.h"
#include "engine/math/TriangleMesh.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "game/dev/checks/FlickerCheck.h"

namespace {

constexpr float kOverlap = 0.3f;   // metres that pieces may sink into each other
constexpr float kGap = 0.15f;      // between a piece and what it stands on
constexpr float kJoint = 0.03f;    // half the gap between two pieces that carry a third
constexpr float kFlicker = 0.04f;  // square metres that two pieces may share in one plane
constexpr float kGround = 0.1f;    // pieces below this height stand on the ground

struct Piece {
    Collider* Solid;
    // Turned inside out at first, so that the first point sets both. A collider without points
    // stays so and is near nothing.
    Vec3 Low{1e9f, 1e9f, 1e9f}, High{-1e9f, -1e9f, -1e9f};  // of its corners

    explicit Piece(Collider& solid) : Solid(&solid) {
        TriangleMesh mesh;
        solid.AddTriangles(mesh);
        for (Vec3 point : mesh.Points)
            for (float Vec3::*axis : {&Vec3::x, &Vec3::y, &Vec3::z}) {
                Low.*axis = std::min(Low.*axis, point.*axis);
                High.*axis = std::max(High.*axis, point.*axis);
            }
    }
    bool IsNear(const Piece& other) const {
        return Low.x < other.High.x && other.Low.x < High.x && Low.y < other.High.y && other.Low.y < High.y &&
               Low.z < other.High.z && other.Low.z < High.z;
    }
};

void CheckFlicker(const std::string& scene) {
    std::vector<SeenMesh> meshes;
    for (auto& renderer : World::FindAll<MeshRenderer>())
        if (renderer->Mesh && !Cast<SkinnedMeshRenderer>(renderer.Get()) && !renderer->IsBackdrop)
            meshes.push_back({renderer->Mesh, renderer->Obj().World(), renderer->Obj().Path()});
    ContentRule::Beside([=] {
        std::vector<std::string> faults;
        for (const Flicker& flicker : FindFlicker(meshes, FlickerBetween::Others))
            if (flicker.Area > kFlicker)
                faults.push_back(Format("scenes/{0}.scene: {1} and {2} flicker at {3}, {4} m2 in one plane",
                                        scene, meshes[flicker.First].Name, meshes[flicker.Second].Name,
                                        flicker.At, flicker.Area));
        return faults;
    });
}

void CheckOverlaps(const std::string& scene, const std::vector<Piece>& pieces) {
    for (size_t i = 0; i < pieces.size(); ++i)
        for (size_t k = i + 1; k < pieces.size(); ++k) {
            const Piece &one = pieces[i], &other = pieces[k];
            // Pieces of one object may overlap freely. The box test comes first and spares distant
            // pairs the exact one.
            if (&one.Solid->Obj() == &other.Solid->Obj() || !one.IsNear(other)) continue;
            float depth = Physics::FindPenetration(*one.Solid, *other.Solid).Depth;
            if (depth > kOverlap)
                LogError("scenes/{0}.scene: {1} sticks {2} m in {3}", scene, one.Solid->Obj().Path(), depth,
                         other.Solid->Obj().Path());
        }
}

// Each object must stand on something with its lowest piece.
void CheckFeet(const std::string& scene, const std::vector<Piece>& pieces) {
    std::map<const SceneObject*, const Piece*> lowest;
    for (const Piece& piece : pieces) {
        // A new entry is null and takes the first piece; the reference writes the choice back into
        // the map.
        const Piece*& foot = lowest[&piece.Solid->Obj()];
        if (!foot || piece.Low.y < foot->Low.y) foot = &piece;
    }
    for (auto& [object, foot] : lowest) {
        if (foot->Low.y < kGround) continue;
        Vec3 middle{(foot->Low.x + foot->High.x) / 2, foot->Low.y + kGap, (foot->Low.z + foot->High.z) / 2};
        // The casts start above the underside of the object's own foot, so the object itself must
        // not count as its support.
        QueryFilter others{.Triggers = false, .Except = object};
        // For a foot at 1.00 the ray runs from 1.15 to 0.85. Over a gap between two supports it
        // may meet nothing, so a sphere 6 cm wide tries again.
        if (!Physics::Ray(middle, {0, -1, 0}, 2 * kGap, others) &&
            !Physics::SphereCast(middle, kJoint, {0, -1, 0}, 2 * kGap, others))
            LogError("scenes/{0}.scene: {1} floats at {2} m", scene, object->Path(), foot->Low.y);
    }
}

}  // namespace

void CheckScenery(const std::string& scene) {
    std::vector<Piece> pieces;
    for (Collider* collider : Physics::Scenery(kAllLayers))
        if (Cast<BoxCollider>(collider)) pieces.emplace_back(*collider);
    CheckFlicker(scene);
    CheckOverlaps(scene, pieces);
    CheckFeet(scene, pieces);
}
