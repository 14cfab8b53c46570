#include "game/enemies/helicopter/HelicopterSmoke.h"

DESCRIBE(HelicopterSmoke) {
    FIELDS(Smoke, IgnoreParts);
    NEEDS(Smoke);
    METHODS(SetCanSmoke);
}

bool HelicopterSmoke::IsOwnPart(const Collider& collider) const {
    return std::any_of(IgnoreParts.begin(), IgnoreParts.end(),
                       [&](const Ref<Collider>& part) { return part && &part->Obj() == &collider.Obj(); });
}

void HelicopterSmoke::OnCollisionEnter(const Contact& contact) {
    if (!_canSmoke || _isSmoked || IsOwnPart(*contact.Other)) return;
    _isSmoked = true;
    Smoke->Obj().SetPosition(contact.Point);
    Smoke->Obj().SetActive(true);
    Smoke->Play();
}
