// 1,000 rays of 14 m in a level of 20,000 triangles and 500 boxes, and the same rays with nothing but Bullet.
#include <btBulletDynamicsCommon.h>

#include <cstdio>

#include "engine/engine.h"
#include "engine/math/Random.h"
#include "engine/math/TriangleMesh.h"
#include "engine/physics/Physics.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

constexpr int kSide = 100, kBoxes = 500, kRays = 1000, kRounds = 50;
constexpr float kCell = 0.8f, kLength = 14;

struct Line {
    Vec3 From, Way;
};
struct Box {
    Vec3 Position, Size;
};

TriangleMesh MakeHills() {
    TriangleMesh hills;
    for (int z = 0; z <= kSide; ++z)
        for (int x = 0; x <= kSide; ++x)
            hills.Points.push_back({(float(x) - kSide / 2.f) * kCell,
                                    std::sin(float(x) * 0.2f) * std::cos(float(z) * 0.15f),
                                    (float(z) - kSide / 2.f) * kCell});
    for (int z = 0; z < kSide; ++z)
        for (int x = 0; x < kSide; ++x) {
            int a = z * (kSide + 1) + x, b = a + kSide + 1;
            hills.Corners.insert(hills.Corners.end(), {a, b, a + 1, a + 1, b, b + 1});
        }
    return hills;
}

// The same level for Bullet alone.
class BareWorld {
public:
    BareWorld(const TriangleMesh& hills, const std::vector<Box>& boxes) {
        auto at = [&](int corner) {
            Vec3 point = hills.Points[size_t(corner)];
            return btVector3(point.x, point.y, point.z);
        };
        for (size_t i = 0; i + 2 < hills.Corners.size(); i += 3)
            _triangles.addTriangle(at(hills.Corners[i]), at(hills.Corners[i + 1]), at(hills.Corners[i + 2]));
        Add(std::make_unique<btBvhTriangleMeshShape>(&_triangles, true), {});
        for (const Box& box : boxes)
            Add(std::make_unique<btBoxShape>(btVector3(box.Size.x, box.Size.y, box.Size.z) / 2),
                box.Position);
    }
    ~BareWorld() {
        for (auto& object : _objects) _world.removeCollisionObject(object.get());
    }
    bool Ray(const Line& line) const {
        btVector3 from(line.From.x, line.From.y, line.From.z), way(line.Way.x, line.Way.y, line.Way.z);
        btVector3 to = from + way * kLength;
        btCollisionWorld::ClosestRayResultCallback result(from, to);
        _world.rayTest(from, to, result);
        return result.hasHit();
    }

private:
    void Add(std::unique_ptr<btCollisionShape> shape, Vec3 position) {
        auto& object = _objects.emplace_back(std::make_unique<btCollisionObject>());
        object->setCollisionShape(shape.get());
        object->setWorldTransform(
            btTransform(btQuaternion::getIdentity(), btVector3(position.x, position.y, position.z)));
        _world.addCollisionObject(object.get());
        _shapes.push_back(std::move(shape));
    }
    btTriangleMesh _triangles;
    btDefaultCollisionConfiguration _configuration;
    btCollisionDispatcher _pairs{&_configuration};
    btDbvtBroadphase _broadphase;
    btCollisionWorld _world{&_pairs, &_broadphase, &_configuration};
    std::vector<std::unique_ptr<btCollisionShape>> _shapes;
    std::vector<std::unique_ptr<btCollisionObject>> _objects;
};

// The least of all rounds, in ms.
template <class F>
double Measure(const std::vector<Line>& lines, int& hits, F cast) {
    double least = 1e9;
    for (int round = 0; round < kRounds; ++round) {
        hits = 0;
        double start = CpuTime();
        for (const Line& line : lines) hits += cast(line);
        least = std::min(least, CpuTime() - start);
    }
    return least;
}

}  // namespace

int main() {
    TriangleMesh hills = MakeHills();
    std::vector<Box> boxes(kBoxes);
    for (Box& box : boxes)
        box = {{Random::Range(-38.f, 38.f), 1, Random::Range(-38.f, 38.f)},
               {Random::Range(0.5f, 3.f), 3, Random::Range(0.5f, 3.f)}};
    std::vector<Line> lines(kRays);
    for (Line& line : lines)
        line = {
            {Random::Range(-38.f, 38.f), 2.2f, Random::Range(-38.f, 38.f)},
            Normalized(Vec3{Random::Range(-1.f, 1.f), Random::Range(-0.2f, 0.1f), Random::Range(-1.f, 1.f)})};

    SceneObject& ground = World::CreateAsleep("Ground");
    ground.AddComponent<MeshCollider>()->Mesh = std::make_shared<TriangleMesh>(hills);
    ground.Wake();
    for (const Box& box : boxes) {
        SceneObject& object = World::CreateAsleep("Box");
        object.SetPosition(box.Position);
        object.AddComponent<BoxCollider>()->Size = box.Size;
        object.Wake();
    }
    BareWorld bare(hills, boxes);
    int own = 0, others = 0;
    double ownTime = Measure(
        lines, own, [](const Line& line) { return Physics::Ray(line.From, line.Way, kLength).has_value(); });
    double bareTime = Measure(lines, others, [&](const Line& line) { return bare.Ray(line); });
    std::printf("%d rays: %.2f ms, %d hit; Bullet alone: %.2f ms, %d hit\n", kRays, ownTime, own, bareTime,
                others);
    World::Clear();
}
