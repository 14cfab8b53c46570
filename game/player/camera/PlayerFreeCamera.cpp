#include "game/player/camera/PlayerFreeCamera.h"

#include "engine/physics/Physics.h"
#include "engine/ui/Ui.h"
#include "game/characters/Humanoid.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Order.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(PlayerFreeCamera) {
    FIELDS(Player, Follower, BodyPivotTarget, BodyPivot, AimPivot, FollowPointTarget, FollowPoint,
           CameraStuckLayers, CombatPoint, StayAimL, StayHideL, StayThrowL, StayAimR, StayHideR, StayThrowR,
           SitAimL, SitHideL, SitAimR, SitHideR, StayEmpty, AimMode, AutoAim, MoveInput, ToFollowSmoothDamp,
           InputSmoothDamp, ToAutoAimTime, ToThrowTime, MaxVertivalAngle, MaxHorizontalAngle,
           AnglePerScreenWidth, AutoAimSpeed);
    NEEDS(Player, Follower, BodyPivotTarget, BodyPivot, AimPivot, FollowPointTarget, FollowPoint, CombatPoint,
          StayAimL, StayHideL, StayThrowL, StayAimR, StayHideR, StayThrowR, SitAimL, SitHideL, SitAimR,
          SitHideR, StayEmpty);
    METHODS(SetAutoAimTarget, SetLookAt);
    LATE_ORDER(LateOrder::PlayerCamera);
}

void PlayerFreeCamera::OnCreated() {
    _followOffset = AimPivot->Pose().Back() * FollowPointTarget->Pose();
    if (MoveInput) MoveInput->Drag.Add(this, &PlayerFreeCamera::Turn);
}

void PlayerFreeCamera::SetAutoAimTarget(Ref<SceneObject> target) {
    if (!AutoAim || target == AutoAim->Target) return;
    AutoAim->Target = target;
    AutoAim->Weight = _autoAim = 0;
}

void PlayerFreeCamera::Turn(Vec2 drag) {
    if (AimMode != AimModes::User) return;
    Vec2 turn = drag * (AnglePerScreenWidth / Ui::Screen.x);
    _pitch = std::clamp(_pitch - turn.y, -MaxHorizontalAngle, MaxHorizontalAngle);
    _yaw = std::clamp(_yaw + turn.x, -MaxVertivalAngle, MaxVertivalAngle);
    AimPivot->SetLocalRotation(Euler({_pitch, _yaw, 0}));
}

// ---- Each frame
void PlayerFreeCamera::OnFrame() {
    Vec3 body = BodyPivotTarget->Position();
    BodyPivot->SetPose({{body.x, Obj().Position().y, body.z}, {}});
}

void PlayerFreeCamera::OnLateFrame() {
    using enum TransformFollowSwitcher::ChangeType;
    const Humanoid& body = *Player->Controlled;
    if (!body.IsAlive()) return;
    PlaceFollowPoint();
    PlaceCombatPoint();
    bool isAutoAiming = AimMode == AimModes::Auto && AutoAim && AutoAim->Target;
    if (isAutoAiming) {
        _autoAim = Clamp01(_autoAim + Time::Delta * AutoAimSpeed);
        AutoAim->Weight = SmoothStep(_autoAim);
    }
    if (!body.Cover() || !body.Cover()->CurrentCover) {
        _pitch = _yaw = 0;
        AimPivot->SetLocalRotation({});
    }
    const HumanoidCombatController& combat = *body.CombatController;
    if (combat.IsCombatReady && combat.EnabledSelf())
        Follower->SetTarget(CombatPoint, SmoothDamp, isAutoAiming ? ToAutoAimTime : InputSmoothDamp);
    else Follower->SetTarget(FollowPoint, SmoothDamp, ToFollowSmoothDamp);
}

void PlayerFreeCamera::PlaceFollowPoint() {
    Vec3 pivot = AimPivot->Position();
    Quat heading = _lookAt ? LookRotation(_lookAt->Position() - pivot) : Quat{};
    FollowPointTarget->SetPose(Pose{pivot, heading} * _followOffset);
    if (_lookAt) FollowPointTarget->LookAt(_lookAt->Position());
    Vec3 way = FollowPointTarget->Position() - pivot;
    auto wall =
        Physics::Ray(pivot, way, Length(way), {.Layers = LayerBits(CameraStuckLayers), .Triggers = false});
    FollowPoint->SetPose({wall ? wall->Point : FollowPointTarget->Position(), FollowPointTarget->Rotation()});
}

PlayerFreeCamera::Places PlayerFreeCamera::FindPlaces() const {
    Ref<HumanoidCoverController> cover = Player->Controlled->Cover();
    const Shelter* shelter = cover ? cover->CurrentCover.Get() : nullptr;
    bool left = shelter && shelter->Direction == Shelter::DirectionType::Left;
    bool isAtSide = shelter && shelter->Direction != Shelter::DirectionType::Up;
    if (isAtSide && shelter->Type == Shelter::ShelterType::Sit)
        return left ? Places{SitHideL, SitHideL, SitAimL} : Places{SitHideR, SitHideR, SitAimR};
    if (isAtSide && shelter->Type == Shelter::ShelterType::Stay)
        return left ? Places{StayHideL, StayThrowL, StayAimL} : Places{StayHideR, StayThrowR, StayAimR};
    return {StayEmpty, StayEmpty, StayEmpty};
}

void PlayerFreeCamera::PlaceCombatPoint() {
    const Humanoid& body = *Player->Controlled;
    bool throws = body.WeaponController->Context.IsThrowType();
    _toThrow = MoveToward(_toThrow, throws ? 1.f : 0.f, Progress(Time::Delta, ToThrowTime));
    Places places = FindPlaces();
    float out = Clamp01(body.CombatController->LookOut->LookOutValue);
    Vec3 hidden = Lerp(places.Hide->Position(), places.Throw->Position(), _toThrow);
    CombatPoint->SetPose({Lerp(hidden, places.Aim->Position(), out),
                          Slerp(places.Hide->Rotation(), places.Aim->Rotation(), out)});
}
