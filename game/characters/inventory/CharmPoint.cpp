#include "game/characters/inventory/CharmPoint.h"

DESCRIBE(CharmPoint) {
    FIELDS(Place);
}
DESCRIBE(CharmObject) {
    FIELDS(ConnectPoint, COM);
}

void CharmPoint::AttachCharm(Ref<SceneObject> charm) {
    _charm = charm;
    Obj().SetActive(bool(charm));
    if (!charm) return;
    auto object = charm->GetComponent<CharmObject>();
    if (!object) return LogError(*this, "CharmObject component not exist");
    object->Configurate(Place ? *Place : Obj());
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
    Quat turn = ConnectPoint ? Inverse(ConnectPoint->LocalRotation()) : Quat{};
    Obj().SetLocalRotation(turn);
    Obj().SetLocalPosition(ConnectPoint ? Rotate(turn, -ConnectPoint->LocalPosition()) : Vec3{});
}
