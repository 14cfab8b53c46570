// Compares the engine with the libraries below it: the same soldiers fall and the same agents walk, once in
// the engine and once with only Bullet and Detour. Poses have no library below them.
#include <DetourPathCorridor.h>

#include <cstdio>

#include "engine/animation/Ragdoll.h"
#include "engine/engine.h"
#include "engine/math/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Simulation.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

constexpr float kStep = 1 / 60.f;
constexpr int kFrames = 240;

// In ms.
template <class F>
double Measure(F work) {
    double start = CpuTime();
    work();
    return CpuTime() - start;
}

void Print(const char* what, int count, double own, double bare) {
    std::printf("%2d %s: %.3f ms a frame, with the library alone %.3f ms: %.2f times\n", count, what,
                own / kFrames, bare / kFrames, own / bare);
}

Vec3 AnyPlace() {
    return {Random::Range(-38.f, 38.f), 0, Random::Range(-38.f, 38.f)};
}

void PlaceLevel() {
    World::Clear();
    Random::Seed(1);
    auto place = [](Vec3 position, Vec3 extent) {
        SceneObject& box = World::CreateAsleep("Box");
        box.SetPosition(position);
        box.AddComponent<BoxCollider>()->Size = extent;
        box.Wake();
    };
    place({0, -0.5f, 0}, {80, 1, 80});
    for (int i = 0; i < 200; ++i)
        place(AnyPlace() + Vec3{0, 0.75f, 0}, {Random::Range(1.f, 4.f), 1.5f, Random::Range(0.4f, 2.f)});
    Navigation::Build();
}

// ---- Falling
// Bodies and joints as they are in the engine now.
class BareBullet : btOverlapFilterCallback {
public:
    explicit BareBullet(Simulation& original) {
        _broadphase.getOverlappingPairCache()->setOverlapFilterCallback(this);
        _world.setForceUpdateAllAabbs(false);
        _world.getDispatchInfo().m_deterministicOverlappingPairs = true;
        _world.setGravity(original.Bullet.getGravity());
        std::map<const btRigidBody*, btRigidBody*> twins;
        for (auto& body : original.Bodies)
            if (body->Bullet) twins[body->Bullet.get()] = &Copy(*body);
        for (int i = 0; i < original.Bullet.getNumConstraints(); ++i)
            Copy(*original.Bullet.getConstraint(i), twins);
    }
    ~BareBullet() override {
        for (auto& joint : _joints) _world.removeConstraint(joint.get());
        for (auto& body : _bodies) _world.removeRigidBody(body.get());
    }
    void Step() { _world.stepSimulation(kStep, 0); }
    int CountAwake() const {
        return int(std::count_if(_bodies.begin(), _bodies.end(), [](auto& body) {
            return !body->isStaticOrKinematicObject() && body->isActive();
        }));
    }

private:
    // Limbs of one soldier don't touch.
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        auto *first = static_cast<btCollisionObject*>(a->m_clientObject),
             *second = static_cast<btCollisionObject*>(b->m_clientObject);
        return !(first->isStaticOrKinematicObject() && second->isStaticOrKinematicObject()) &&
               !(first->getUserIndex() && first->getUserIndex() == second->getUserIndex());
    }

    btRigidBody& Copy(const PhysicsBody& original) {
        btRigidBody& from = *original.Bullet;
        btVector3 inertia = from.getInvInertiaDiagLocal();
        for (int axis = 0; axis < 3; ++axis) inertia[axis] = inertia[axis] > 0 ? 1 / inertia[axis] : 0;
        float mass = from.getInvMass() > 0 ? 1 / from.getInvMass() : 0;
        btRigidBody::btRigidBodyConstructionInfo info(mass, nullptr, from.getCollisionShape(), inertia);
        btRigidBody& body = *_bodies.emplace_back(std::make_unique<btRigidBody>(info));
        body.setWorldTransform(from.getWorldTransform());
        body.setInterpolationWorldTransform(from.getWorldTransform());
        body.setLinearVelocity(from.getLinearVelocity());
        body.setAngularVelocity(from.getAngularVelocity());
        body.setCollisionFlags(from.getCollisionFlags());
        body.setFriction(from.getFriction());
        body.setRestitution(from.getRestitution());
        body.setDamping(from.getLinearDamping(), from.getAngularDamping());
        body.setSleepingThresholds(from.getLinearSleepingThreshold(), from.getAngularSleepingThreshold());
        body.setUserIndex(original.Owner ? original.Owner->Family : 0);
        body.updateInertiaTensor();
        _world.addRigidBody(&body);
        return body;
    }

    void Copy(btTypedConstraint& original, std::map<const btRigidBody*, btRigidBody*>& twins) {
        btRigidBody &a = *twins.at(&original.getRigidBodyA()), &b = *twins.at(&original.getRigidBodyB());
        if (auto* cone = dynamic_cast<btConeTwistConstraint*>(&original)) {
            auto joint = std::make_unique<btConeTwistConstraint>(a, b, cone->getAFrame(), cone->getBFrame());
            joint->setLimit(cone->getSwingSpan1(), cone->getSwingSpan2(), cone->getTwistSpan(), 1, 0.3f, 1);
            Add(std::move(joint));
        } else if (auto* hinge = dynamic_cast<btHingeConstraint*>(&original)) {
            auto joint =
                std::make_unique<btHingeConstraint>(a, b, hinge->getAFrame(), hinge->getBFrame(), true);
            joint->setLimit(hinge->getLowerLimit(), hinge->getUpperLimit(), 0.9f, 0.3f, 0);
            Add(std::move(joint));
        }
    }
    void Add(std::unique_ptr<btTypedConstraint> joint) {
        for (int axis = 0; axis < 3; ++axis) joint->setParam(BT_CONSTRAINT_ERP, 0.8f, axis);
        _world.addConstraint(joint.get(), true);
        _joints.push_back(std::move(joint));
    }

    btDefaultCollisionConfiguration _configuration;
    btCollisionDispatcher _pairs{&_configuration};
    btDbvtBroadphase _broadphase;
    btSequentialImpulseConstraintSolver _solver;
    btDiscreteDynamicsWorld _world{&_pairs, &_broadphase, &_solver, &_configuration};
    std::vector<std::unique_ptr<btRigidBody>> _bodies;
    std::vector<std::unique_ptr<btTypedConstraint>> _joints;
};

void Fall(int count) {
    PlaceLevel();
    std::vector<SceneObject*> soldiers;
    while (int(soldiers.size()) < count)
        if (auto place = Navigation::Nearest(AnyPlace(), 0.5f))
            soldiers.push_back(&Content::Find<Prefab>("characters/soldier/soldier")->Instantiate(*place, {}));
    for (int i = 0; i < 30; ++i) World::Step(kStep);
    for (SceneObject* soldier : soldiers) soldier->GetComponent<Ragdoll>()->Fall();
    Simulation& simulation = Simulation::Get();
    simulation.Sync();
    BareBullet bare(simulation);
    double own = 0, others = 0;
    for (int i = 0; i < kFrames; ++i) {
        own += Measure([&] { simulation.Step(kStep, 1); });
        others += Measure([&] { bare.Step(); });
    }
    int awake = 0;
    for (auto& body : simulation.Bodies) awake += body->IsDynamic() && body->Bullet->isActive();
    Print("soldiers fall", count, own, others);
    std::printf("   limbs that still move in the end: %d and %d\n", awake, bare.CountAwake());
}

// ---- Walking
// Follows its path as an application of Detour does.
class BareAgent {
public:
    explicit BareAgent(Vec3 from) {
        _corridor.init(512);
        dtPolyRef polygon = NavMesh::Get().PolygonAt(from, 2, _position);
        _corridor.reset(polygon, &_position.x);
    }
    void Go(Vec3 to) {
        Vec3 end;
        dtPolyRef polygons[512], goal = NavMesh::Get().PolygonAt(to, 2, end);
        int count = 0;
        Query().findPath(_corridor.getFirstPoly(), goal, &_position.x, &end.x, &kEveryPolygon, polygons,
                         &count, 512);
        _corridor.setCorridor(&end.x, polygons, count);
        _isThere = false;
    }
    void Walk() {
        Vec3 corners[16];
        uint8_t flags[16];
        dtPolyRef polygons[16];
        int count = 0;
        Query().findStraightPath(&_position.x, _corridor.getTarget(), _corridor.getPath(),
                                 _corridor.getPathCount(), &corners[0].x, flags, polygons, &count, 16);
        int next = 0;
        while (next + 1 < count && Length(Flat(corners[next] - _position)) < 0.02f) ++next;
        Vec3 way = Flat(corners[next] - _position);
        float left = Length(way), step = std::min(left, 3.5f * kStep);
        _isThere = next + 1 >= count && left < 0.02f;
        if (left > 0) way = way * (step / left);
        Vec3 to = _position + way;
        _corridor.movePosition(&to.x, &Query(), &kEveryPolygon);
        _position = {_corridor.getPos()[0], _corridor.getPos()[1], _corridor.getPos()[2]};
    }
    bool IsThere() const { return _isThere; }

private:
    static dtNavMeshQuery& Query() { return *NavMesh::Get().Query; }
    dtPathCorridor _corridor;
    Vec3 _position;
    bool _isThere = false;
};

void Walk(int count) {
    PlaceLevel();
    std::vector<NavAgent*> agents;
    std::vector<std::unique_ptr<BareAgent>> others;
    while (int(agents.size()) < count) {
        auto from = Navigation::Nearest(AnyPlace(), 0.5f), to = Navigation::Nearest(AnyPlace(), 0.5f);
        if (!from || !to || Length(*from - *to) < 30) continue;  // nobody arrives during the measurement
        SceneObject& object = World::Create("Agent");
        object.SetPosition(*from);
        agents.push_back(object.AddComponent<NavAgent>().Get());
        agents.back()->SetDestination(*to);
        others.push_back(std::make_unique<BareAgent>(*from));
        others.back()->Go(*to);
    }
    World::Step(kStep);  // plans their ways
    double own = 0, bare = 0;
    for (int i = 0; i < kFrames; ++i) {
        own += Measure([] { NavMesh::Get().OnAnimate(kStep); });
        bare += Measure([&] {
            for (auto& agent : others) agent->Walk();
        });
    }
    Print("agents walk", count, own, bare);
}

}  // namespace

int main() {
    Time::FixedDelta = kStep;
    for (int count : {20, 50}) Fall(count);
    for (int count : {20, 50}) Walk(count);
    World::Clear();
}
