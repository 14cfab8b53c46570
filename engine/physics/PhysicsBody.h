// Bullet's side of a Rigidbody or a collider. Only the sources of this folder include it.
#pragma once
#include <btBulletDynamicsCommon.h>

#include "engine/physics/Physics.h"

namespace eng {

class Simulation;

inline btVector3 ToBullet(Vec3 v) {
    return {v.x, v.y, v.z};
}
inline Vec3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
inline btTransform ToBullet(const Pose& pose) {
    const Quat& q = pose.Rotation;
    return btTransform(btQuaternion(q.x, q.y, q.z, q.w), ToBullet(pose.Position));
}
inline Pose FromBullet(const btTransform& transform) {
    btQuaternion q = transform.getRotation();
    return {FromBullet(transform.getOrigin()), {q.x(), q.y(), q.z(), q.w()}};
}

// One body of Bullet: a Rigidbody with all its solid colliders, or one collider without a body.
struct PhysicsBody {
    struct Piece {
        Collider* Shape = nullptr;
        Pose Place;  // in the object's frame
        Vec3 Scale;
        std::unique_ptr<btCollisionShape> Bullet;
        MoveWatcher Watcher;  // used when the shape is on an object below the body's
    };
    PhysicsBody(Simulation&, Rigidbody* owner, SceneObject& object);
    ~PhysicsBody();

    Simulation& Owning;
    Rigidbody* Owner;
    SceneObject* Object;
    Ref<SceneObject> ObjectRef;  // tells whether Object still exists
    std::vector<std::unique_ptr<Piece>> Pieces;
    bool Dirty = false;  // its shape or its settings changed: it waits in the simulation's list
    bool Still = false;  // kinematic and did not move in the last step
    bool HasJoints = false;
    int Depth = 0;  // of its object in the hierarchy
    int Builds = 0;

    std::vector<std::unique_ptr<btCollisionShape>> Retired;  // Bullet looks at them until the next Build
    std::unique_ptr<btCompoundShape> Compound;               // unless there is exactly one piece
    std::unique_ptr<btRigidBody> Bullet;
    Pose Center;       // of mass, in the object's frame
    Pose Before, Now;  // of the object, at the last two fixed steps
    Pose Written;      // what was last given to the object
    btVector3 VelocityBefore{0, 0, 0}, SpinBefore{0, 0, 0};
    // The speed at which the object moved the body in the last frame. A frame may have no step or several, so
    // Bullet's own measure could be anything from zero to twice the speed.
    btVector3 LedVelocity{0, 0, 0}, LedSpin{0, 0, 0};
    MoveWatcher Watcher;

    bool IsDynamic() const { return Owner && !Owner->IsKinematic; }
    bool IsTrigger() const { return !Owner && Pieces.size() == 1 && Pieces[0]->Shape->IsTrigger; }
    btTransform PlaceOf(const Piece&) const;  // in the world
    Collider* PieceAt(int piece, int index) const;
    void Change();  // it is built anew with the next query or step
    void Attach(Collider&);
    void Detach(Collider&);
    void Measure(Piece&) const;
    void Build(btDynamicsWorld&);
    void Follow(btDynamicsWorld&);  // the object may have moved
    void BeginStep();               // these two only for a body that moves by forces
    void EndStep();
    void Write(const Pose&);
    void MeasureLead();  // once a frame, before its objects move

private:
    btTransform _ledAt;
    float _ledSeconds = 0;  // length of the frame that follows _ledAt; 0: unknown
    btCollisionShape* Compose();
    void SetShape(btCollisionShape&);
    void KeepSpeed(bool wasLed);
    void SetProperties(btCollisionShape&);
    enum class Changes { None, Moved, Resized };
    Changes MeasurePieces();
    void Lead(const btTransform& to);
    void Rearrange();  // after its pieces have moved within it
};

int DepthOf(const SceneObject&);

inline PhysicsBody& BodyOf(const btCollisionObject* object) {
    return *static_cast<PhysicsBody*>(object->getUserPointer());
}

}  // namespace eng
