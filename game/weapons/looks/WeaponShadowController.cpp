#include "game/weapons/looks/WeaponShadowController.h"

DESCRIBE(WeaponShadowController) {
    FIELDS(Owner);
    NEEDS(Owner);
}

void WeaponShadowController::OnCreated() {
    if (!Owner) return;
    Owner->GripEvent.Add(this, &WeaponShadowController::OnGrip);
    Owner->UnGripEvent.Add(this, &WeaponShadowController::OnUnGrip);
    Owner->AttachedEvent.Add(this, &WeaponShadowController::Disable);
    Owner->DeattachedEvent.Add(this, &WeaponShadowController::Enable);
}
