#include "game/weapons/looks/Charms.h"

#include "game/weapons/Item.h"

DESCRIBE(CharmPoint) {
    FIELDS(Place, GetJoint);
}
DESCRIBE(CharmObject) {
    FIELDS(ConnectPoint, COM);
}
DESCRIBE(CharmPhysics) {
    FIELDS(Link, AngleMultiplier, SmoothDamp);
}

void CharmPoint::AttachCharm(Ref<SceneObject> charm) {
    _charm = charm;
    Obj().SetActive(bool(charm));
    if (!charm) return;
    auto object = charm->GetComponent<CharmObject>();
    if (!object) return LogError(*this, "CharmObject component not exist");
    if (!Place) Place = &Obj();
    if (!GetJoint) GetJoint = Place->GetComponent<JiggleJoint>();
    if (!GetJoint) GetJoint = Place->AddComponent<JiggleJoint>();
    object->Configurate(*Place);
    GetJoint->CentreOfMass = InversePoint(Place->World(), object->GetCOM().Position());
}

void CharmPoint::RemoveCharm() {
    Obj().SetActive(false);
    if (_charm) World::Destroy(*_charm);
}

void CharmPoint::OnDestroyed() {
    if (_charm) World::Destroy(*_charm);
}

void CharmObject::Configurate(SceneObject& place) {
    Obj().SetParentKeepingWorld(&place);
    Pose ring;
    if (ConnectPoint && &ConnectPoint->Obj() != &Obj())
        ring = {ConnectPoint->Obj().LocalPosition(), ConnectPoint->Obj().LocalRotation()};
    Obj().SetLocalRotation(ring.Back().Rotation);
    Obj().SetLocalPosition(ring.Back().Position);
}

void CharmPhysics::OnFrame() {
    if (!Link || Time::Delta <= 0) return;
    Vec3 velocity = _velocity + (Obj().Position() - _lastPosition) * (1 / Time::Delta);
    _lastPosition = Obj().Position();
    Vec3 local = Rotate(Inverse(Obj().Rotation()), velocity);
    if (float speed = Length(local); speed > 10) local = local * (10 / speed);

    // The link hangs straight down with the charm's heading, and swings from there.
    bool isUpsideDown = Angle({0, 1, 0}, Rotate(Obj().Rotation(), {0, 1, 0})) >= 90;
    Link->SetRotation(Euler({0, Yaw(Obj().Rotation()) - (isUpsideDown ? 180.f : 0.f), 0}));
    Vec3 angles = EulerAngles(Link->LocalRotation());
    if (angles.z > 180) angles.z = 0;
    Vec3 swing = local * AngleMultiplier;
    Link->SetLocalRotation(Euler(angles) *
                           Euler({std::clamp(swing.z, -90.f, 90.f), std::clamp(swing.y, -5.f, 5.f),
                                  std::clamp(-swing.x, 0.f, 90.f)}));
    _velocity = eng::SmoothDamp(velocity, {}, _velocitySpeed, SmoothDamp, Time::Delta);
}
