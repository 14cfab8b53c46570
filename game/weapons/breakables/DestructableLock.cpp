#include "game/weapons/breakables/DestructableLock.h"

DESCRIBE(DestructableLock) {
    FIELDS(_destructible, LockRig, BreakForce, OnBreak);
    NEEDS(_destructible, LockRig);
}

void DestructableLock::OnCreated() {
    if (_destructible) _destructible->DestructionEvent.Add(this, &DestructableLock::Break);
}

void DestructableLock::Break(DamageData damage) {
    OnBreak.Invoke();
    if (!LockRig) return;
    LockRig->SetKinematic(false);
    LockRig->AddForceAt(damage.Direction * BreakForce, damage.Point, ForceMode::Impulse);
}
