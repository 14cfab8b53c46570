/*
 * Places its object in each late frame at the target's position plus an offset, blended from the
 * previous container to the current one. SetOffset starts a routine that swaps the containers and
 * advances `_transit`; OnLateFrame reads that through the curve and does the moving. The offset
 * doesn't turn with the target.
 */
#include "game/player/camera/places/CameraTarget.h"

#include "game/core/Order.h"
#include "game/core/Services.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/camera/places/CameraOffsetContainer.h"

DESCRIBE(CameraTarget) {
    FIELDS(Target, CurrentOffset, TransitCurve);
    NEEDS(Target);
    METHODS(SetTarget, SetOffset, ForceApplyOffset);
    LATE_ORDER(LateOrder::PlayerCamera);
}

static constexpr float kTransitSpeed = 2.25f;  // per second

void CameraTarget::SetTarget() {
    if (The<MainCameraSM>) The<MainCameraSM>->SetCamera(&Obj(), MainCameraSM::CameraGroups::Base, 0);
}

void CameraTarget::SetOffset(Ref<CameraOffsetContainer> offset) {
    if (offset != CurrentOffset) StartRoutine(_transition, Transit(offset));
}
Routine CameraTarget::Transit(Ref<CameraOffsetContainer> offset) {
    _previousOffset = std::exchange(CurrentOffset, offset);
    _transit = 0;
    while (_transit <= 1) {
        // The whole way takes 1 / 2.25, about 0.44 seconds. The last step goes past 1, which ends
        // the loop.
        _transit += Time::Delta * kTransitSpeed;
        co_await NextFrame{};
    }
}

void CameraTarget::ForceApplyOffset() {
    // Puts OnLateFrame at the end of the way too, or it would move the camera back in the next
    // late frame.
    _transit = 1;
    if (!CurrentOffset) return;
    Obj().SetPose(
        {Target->Position() + CurrentOffset->GetNormalOffset(), CurrentOffset->GetNormalRotation()});
}

void CameraTarget::OnLateFrame() {
    if (!CurrentOffset || !Target) return;
    const CameraOffsetContainer& from = _previousOffset ? *_previousOffset : *CurrentOffset;
    // Clamped so that a curve that overshoots can't carry the camera past either offset.
    float way = Clamp01(TransitCurve.At(_transit));
    Vec3 offset = Lerp(from.GetNormalOffset(), CurrentOffset->GetNormalOffset(), way);
    Obj().SetPosition(Target->Position() + offset);
    Obj().SetRotation(Slerp(from.GetNormalRotation(), CurrentOffset->GetNormalRotation(), way));
}
