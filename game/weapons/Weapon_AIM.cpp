#include "game/weapons/Weapon_AIM.h"

DESCRIBE(Weapon_AIM) {
    FIELDS(Visual, Count, LookOutControlState, _swapLock, ShootPoint, LeftHandPoint, RightHandPoint, IsHeavy,
           IsDual);
}

void Weapon_AIM::OnActionStart() {
    if (Count <= 0) return;
    LookOutControl = true;
    --Count;
    ShootEvent.Invoke();
}

void Weapon_AIM::OnActionEnd(bool canceled) {
    if (ActionActive() && !canceled) LookOutControl = false;
}
