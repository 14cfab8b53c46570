/*
 * Keeps a mark fixed to the object that was hit until its time is over or that object is gone.
 * StayOn stores the pose relative to the object, and Follow turns it back into a world pose late
 * in each frame.
 */
#include "game/weapons/impacts/MaterialImpact.h"

DESCRIBE(MaterialImpact) {
    FIELDS(Lifetime, DecalObject);
}

// Firm means without a body, or with a kinematic one.
static bool IsFirm(const Collider& surface) {
    Rigidbody* body = surface.Body();
    return !body || body->IsKinematic;
}

void MaterialImpact::StayOn(const Hit& hit, bool decalEnabled) {
    _struck = hit.Object;
    _surface = _struck->GetComponentInParent<MeshRenderer>();
    _hole = DecalObject ? DecalObject->GetComponent<MeshRenderer>() : nullptr;
    // The object comes from a pool and may still carry the dissolve values of its last use.
    if (_hole) _hole->Overrides.Clear();
    _decalCollider = hit.Collider;
    // Decided once: a surface that is loose when hit never gets a hole from this mark, even if it
    // becomes firm later.
    _canPlaceDecal = decalEnabled && IsFirm(*hit.Collider);
    _age = 0;
    _place = InversePoint(_struck->World(), Obj().Position());
    _turn = Inverse(_struck->Rotation()) * Obj().Rotation();
    Follow();
}

void MaterialImpact::OnLateFrame() {
    _age += Time::Delta;
    if (_age >= Lifetime || !_struck || !_struck->Active()) return Release();
    Follow();
}

void MaterialImpact::Follow() {
    Obj().SetPose({_struck->World().Point(_place), _struck->Rotation() * _turn});
    bool isSolid = _decalCollider && _decalCollider->IsLive();  // a broken pane disables only its collider
    // Tested again each frame, as the surface may break or come loose.
    SetActiveDecal(_canPlaceDecal && isSolid && IsFirm(*_decalCollider));
    FadeWithSurface();
}

// A surface that blocks the camera's view dissolves into a pattern, and its holes must do the same.
void MaterialImpact::FadeWithSurface() {
    if (!_hole || !_surface) return;
    for (const char* name : {"_ClipingWeight", "_Dissolve"})
        if (auto value = _surface->Overrides.Get(name)) _hole->Overrides.Set(name, *value);
}

void MaterialImpact::SetActiveDecal(bool active) {
    if (DecalObject) DecalObject->SetActive(active);
}
