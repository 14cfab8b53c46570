/*
 * Each late frame covers a part of the distance that is left to the target, so the object slows
 * down as it gets near.
 */
#include "game/core/components/movers/FollowTarget.h"

#include "game/core/Order.h"

DESCRIBE(FollowTarget) {
    FIELDS(Target, Offset, FollowSpeed, Position, Rotation);
    METHODS(ForceApply);
    LATE_ORDER(LateOrder::AimPointers);
}

void FollowTarget::ForceApply() {
    Approach(1);
}
void FollowTarget::OnLateFrame() {
    // At a speed of 6, a frame of 0.02 seconds covers 0.12 of the way. The clamp keeps long frames
    // from overshooting.
    Approach(Clamp01(FollowSpeed * Time::Delta));
}
void FollowTarget::Approach(float part) {
    if (!Target || part <= 0) return;
    if (Position) Obj().SetPosition(Lerp(Obj().Position(), Target->Position() + Offset, part));
    if (Rotation) Obj().SetRotation(Nlerp(Obj().Rotation(), Target->Rotation(), part));
}
