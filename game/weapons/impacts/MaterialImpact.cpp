#include "game/weapons/impacts/MaterialImpact.h"

#include "engine/math/Random.h"

DESCRIBE(MaterialImpact) {
    FIELDS(Lifetime, DecalObject);
}

void MaterialImpact::PlaceAt(const Hit& hit, bool decalEnabled) {
    _struck = hit.Object;
    _decalCollider = hit.Collider;
    _canPlaceDecal = decalEnabled;
    _age = 0;
    _place = InversePoint(_struck->World(), hit.Point);
    Quat turn = LookRotation(hit.Normal) * AxisAngle({0, 0, 1}, float(Random::Range(0, 360)));
    _turn = Inverse(_struck->Rotation()) * turn;
    Follow();
}

void MaterialImpact::OnLateFrame() {
    _age += Time::Delta;
    if (_age >= Lifetime || !_struck || !_struck->Active()) return Release();
    Follow();
}

void MaterialImpact::Follow() {
    Obj().SetPose({_struck->World().Point(_place), _struck->Rotation() * _turn});
    Rigidbody* body = _decalCollider ? _decalCollider->Body() : nullptr;
    SetActiveDecal(_canPlaceDecal && _decalCollider && (!body || body->IsKinematic));
}

void MaterialImpact::SetActiveDecal(bool active) {
    if (DecalObject) DecalObject->SetActive(active);
}
