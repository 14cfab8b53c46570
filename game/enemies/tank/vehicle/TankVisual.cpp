/*
 * Turns the tank's motion into looks once per late frame. The change in the drive's speed tilts
 * the body, while each track measures its own pivot's travel to scroll its texture, turn its
 * rollers and lay its marks. Shots arrive through the weapon's FireEvent and only add to a recoil
 * angle, which TiltBody lets fade. Init has to come before OnStarted for the first speed to be
 * taken from the drive.
 */
#include "game/enemies/tank/vehicle/TankVisual.h"

#include "game/enemies/tank/vehicle/TankVehicle.h"
#include "game/weapons/targets/PhysicsEffectors.h"

DESCRIBE(TankVisual) {
    FIELDS(Body, Turret, BodyTiltSmooth, BodyPitchPerAcceleration, BodyMaxPitch, BodyRollPerTurn, BodyMaxRoll,
           BodyRecoilPitch, BodyMaxRecoilPitch, BodyRecoilReturnSpeed, TrackLeftRenderer, TrackPivotLeft,
           TrackRightRenderer, TrackPivotRight, TrackTextureProperty, TrackLeftUvPerMeter,
           TrackRightUvPerMeter, RollersLeft, RollersRight, RollerRotatePerMeter, SkidLeft, SkidLeftSize,
           SkidRight, SkidRightSize, Exhaust);
}

void TankVisual::Init(Ref<TankVehicle> tank) {
    _tank = tank;
    if (tank->Weapon) tank->Weapon->FireEvent.Add(this, &TankVisual::OnWeaponFire);
    if (Exhaust) Exhaust->Init(tank);
}

void TankVisual::OnStarted() {
    if (_tank) _lastMoveSpeed = _tank->Drive->CurrentMoveSpeed;
    // This rest pose is what every later tilt is built on, so the body must not be tilted yet.
    if (Body) _bodyStartLocalRotation = _bodyTilt = Body->LocalRotation();
    // Without a first position the track would run the whole way from the world's origin in its
    // first frame.
    if (TrackPivotLeft) _trackLeft.LastPosition = TrackPivotLeft->Position();
    if (TrackPivotRight) _trackRight.LastPosition = TrackPivotRight->Position();
}

void TankVisual::OnWeaponFire() {
    // Shots add up until the limit: with 4 degrees a shot and at most 12, three quick shots give
    // -12 and a fourth adds nothing.
    _bodyRecoilPitch =
        std::clamp(_bodyRecoilPitch - BodyRecoilPitch, -BodyMaxRecoilPitch, BodyMaxRecoilPitch);
}

void TankVisual::SetDestroyed() {
    if (!Turret) return;
    // Taken off with its world pose kept, so the turret doesn't jump and no longer follows the
    // tank when the effector acts on it.
    Turret->SetParentKeepingWorld(nullptr);
    if (auto effector = Turret->GetComponent<PhysicsEffector>()) effector->Apply();
}

void TankVisual::OnLateFrame() {
    if (!_tank) return;
    float speed = _tank->Drive->CurrentMoveSpeed;
    // A frame without time would divide by zero; it leaves the body as it is.
    if (Time::Delta > 0) TiltBody((speed - _lastMoveSpeed) / Time::Delta);
    _lastMoveSpeed = speed;
    RunTrack(_trackLeft, TrackPivotLeft, TrackLeftRenderer, TrackLeftUvPerMeter, RollersLeft);
    RunTrack(_trackRight, TrackPivotRight, TrackRightRenderer, TrackRightUvPerMeter, RollersRight);
    Mark(_trackLeft, SkidLeft, TrackPivotLeft, SkidLeftSize);
    Mark(_trackRight, SkidRight, TrackPivotRight, SkidRightSize);
}

// ---- The body
void TankVisual::TiltBody(float acceleration) {
    if (!Body) return;
    float seconds = Time::Delta;
    _bodyRecoilPitch = MoveToward(_bodyRecoilPitch, 0, BodyRecoilReturnSpeed * seconds);
    // By default a gain of 2 metres per second squared pitches the body by -8 degrees; 3 would
    // give -12 and is held at -10.
    float pitch = std::clamp(-acceleration * BodyPitchPerAcceleration, -BodyMaxPitch, BodyMaxPitch);
    float roll = std::clamp(-_tank->Drive->CurrentRotateSpeed * BodyRollPerTurn, -BodyMaxRoll, BodyMaxRoll);
    Quat goal = _bodyStartLocalRotation * AxisAngle({0, 0, 1}, pitch) * AxisAngle({1, 0, 0}, roll);
    // The share is held at 1, so a long frame reaches the goal but never overshoots it.
    _bodyTilt = Slerp(_bodyTilt, goal, Clamp01(seconds * BodyTiltSmooth));
    // Recoil goes on top of the smoothed tilt and is not stored in it; otherwise each frame would
    // add it again.
    Body->SetLocalRotation(_bodyTilt * AxisAngle(RecoilAxis(), _bodyRecoilPitch));
}

// Across the gun, in the body's own space.
Vec3 TankVisual::RecoilAxis() const {
    if (!_tank->Turret) return {0, 0, 1};
    // The gun's direction is brought into the body's space and laid flat, so the kick follows the
    // turret as it turns. A gun along the body's z gives the axis (1, 0, 0).
    Vec3 gun = Flat(Rotate(Inverse(Body->Rotation()), _tank->Turret->GetTurretForward()));
    return TankDrive::HasDirection(gun) ? Normalized(Cross({0, 1, 0}, gun)) : Vec3{0, 0, 1};
}

// ---- The tracks
void TankVisual::RunTrack(Track& track, const Ref<SceneObject>& pivot, const Ref<MeshRenderer>& renderer,
                          Vec2 uvPerMeter, const std::vector<Ref<SceneObject>>& rollers) {
    if (!pivot) return;
    Vec3 place = pivot->Position();
    // Only travel along the tank's forward counts, with its sign: backing up runs the track in
    // reverse, and sliding sideways doesn't run it. As each side has its own pivot, the two tracks
    // can run opposite ways in a turn.
    float distance = Dot(Flat(place - track.LastPosition), Obj().Forward());
    track.LastPosition = place;
    if (distance == 0) return;
    track.UvOffset += uvPerMeter * distance;
    if (renderer) {
        Material& material = renderer->OwnMaterial();
        std::string property = TrackTextureProperty + "_ST";  // the texture's scale and offset
        // The offset shares one value with the scale, so the scale is read first and written back
        // unchanged.
        Colour size = material.Get(property);
        material.Set(property, Colour{size.r, size.g, track.UvOffset.x, track.UvOffset.y});
    }
    // At 360 degrees a metre, 0.25 metres turn a roller by 90.
    Quat turn = AxisAngle({0, 0, 1}, RollerRotatePerMeter * distance);
    // The turns pile up on the roller's own rotation frame after frame; normalizing keeps rounding
    // errors from growing.
    for (const Ref<SceneObject>& roller : rollers)
        if (roller) roller->SetLocalRotation(Normalized(roller->LocalRotation() * turn));
}

void TankVisual::Mark(Track& track, const Ref<SkidMarks>& marks, const Ref<SceneObject>& pivot, float size) {
    // The index that comes back is handed in with the next mark, so each side carries on from its
    // own last one.
    if (marks && pivot)
        track.SkidLastIndex = marks->Add(pivot->Position(), {0, 1, 0}, 1, track.SkidLastIndex, size);
}
