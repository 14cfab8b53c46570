#include "game/weapons/Weapon_AIM.h"

DESCRIBE(Weapon_AIM) {
    FIELDS(Visual, Count, LookOutControlState, _swapLock, ShootPoint, LeftHandPoint, RightHandPoint, IsHeavy,
           IsDual);
}

void Weapon_AIM::OnActionStart() {
    if (Count <= 0) return;
    StartRoutine(_use, Use());
    LookOutControl = true;
}

Routine Weapon_AIM::Use() {
    constexpr float kUseTime = 0.2f;
    ShootEvent.Invoke();
    co_await Seconds{kUseTime};
    --Count;
}

// Letting go before the use is complete doesn't use up the item.
void Weapon_AIM::OnActionEnd(bool canceled) {
    if (!ActionActive() || canceled) return;
    LookOutControl = false;
    StopRoutine(_use);
}
