/*
 * Steers the camera by moving Root and working out the ground point it looks at. Each frame
 * advances a glide or a follow first and then reads the fingers; while a target is set, one finger
 * can't drag, but a pinch still zooms. Zoom is Root's height above GroundOffset, and together with
 * the tilt of CameraPivot it gives the distance to the look point.
 */
#include "game/ui/base/IsoCameraMover.h"

#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "engine/ui/Ui.h"

DESCRIBE(IsoCameraMover) {
    FIELDS(Root, CameraPivot, InputActive, ZoomSensitivity, ZoomMin, ZoomMax, ZoomSmoothCurve, GroundOffset,
           Bounds, UseCastForMove, MovePlaneMask, MoveToTransitionTime, MoveToTransitionDistanceMax,
           MoveToTransitionCurve, _followTarget);
    NEEDS(Root, CameraPivot);
    METHODS(Zoom, SetZoom, SetZoomSmooth, SetFollowTarget, MoveToPointSmooth, (MoveToPoint, Ref<SceneObject>),
            SetInputActive);
}

// The curve's value is held between 0 and 1, so a curve that overshoots can't carry the camera
// past its goal.
static float Shaped(const Curve& curve, float progress) {
    return curve.Keys.empty() ? progress : Clamp01(curve.At(progress));
}

void IsoCameraMover::OnCreated() {
    // Brings the starting height within the zoom limits and gives _moveSensitivity its first real
    // value.
    SetZoom(Root->Position().y);
    if (_followTarget) SetFollowTarget(_followTarget);
}

void IsoCameraMover::OnFrame() {
    if (IsMoveToTarget()) Follow();
    if (InputActive) ReadInput();
    else _isDown = false;
}

// ---- Zoom
float IsoCameraMover::GetLookPointOffset() const {
    // The remainder folds angles, so a tilt given as 315 counts as 45. At 45 degrees and a height
    // of 60 the point lies 60 ahead. The camera must tilt down: a level one has no such point.
    float pitch = std::fabs(std::remainder(EulerAngles(CameraPivot->LocalRotation()).x, 360.f));
    return GetZoom() * std::tan((90 - pitch) * kRadians);
}

void IsoCameraMover::SetZoom(float zoom) {
    float before = GetZoom(), offsetBefore = GetLookPointOffset();
    Vec3 place = Root->Position();
    place.y = GroundOffset + std::clamp(zoom, ZoomMin, ZoomMax);
    Root->SetPosition(place);
    _moveSensitivity = GetZoom();
    // At a tilt of 45 degrees, rising from 30 to 60 pushes the look point 30 further ahead, so
    // Root goes back by 30.
    if (!NearlyEqual(GetZoom(), before))  // the point it looks at stays in the middle
        Root->SetPosition(place - Root->Forward() * (GetLookPointOffset() - offsetBefore));
}

Routine IsoCameraMover::GlideZoom(float value, float time) {
    float start = GetZoom();
    for (float progress = 0; progress < 1; co_await NextFrame{}) {
        // The cap makes the last pass run with exactly 1, which without a curve lands on the
        // wanted value.
        progress = std::min(progress + Progress(Time::Delta, time), 1.f);
        SetZoom(Lerp(start, value, Shaped(ZoomSmoothCurve, progress)));
    }
}

// ---- Gliding to a place, or following a character
void IsoCameraMover::SetFollowTarget(Ref<SceneObject> target) {
    _followTarget = target;
    // A character and a fixed place exclude each other, so each setter clears the other's target.
    _followPosition.reset();
    if (target) StartMove(target->Position());
}

void IsoCameraMover::MoveToPointSmooth(Vec3 target) {
    _followTarget = {};
    _followPosition = target;
    StartMove(target);
}

void IsoCameraMover::StartMove(Vec3 target) {
    constexpr float kNear = 0.1f;  // metres; closer targets are reached at once
    _moveToTransitionValue = 0;
    _startMoveToPosition = GetLookPointPosition();
    // With the defaults, a target 1.05 metres away leaves 0.95 of 1.9, so the glide takes half a
    // second; from 2 metres on it takes the full second.
    float way = Length(Flat(target - _startMoveToPosition)) - kNear;
    _moveToTransitionTime = MoveToTransitionTime * Clamp01(Divide(way, MoveToTransitionDistanceMax - kNear));
}

void IsoCameraMover::Follow() {
    // A drag from before the glide can't resume; the finger has to come down again.
    _isDown = false;
    _moveToTransitionValue =
        std::min(_moveToTransitionValue + Progress(Time::Delta, _moveToTransitionTime), 1.f);
    // A character's position is read anew each frame, so the glide bends towards it and afterwards
    // stays on it.
    Vec3 target = _followPosition ? *_followPosition : _followTarget->Position();
    MoveToPoint(Lerp(_startMoveToPosition, target, Shaped(MoveToTransitionCurve, _moveToTransitionValue)));
    // A fixed place is dropped on arrival, which lets dragging work again; a character is kept.
    if (_moveToTransitionValue == 1) _followPosition.reset();
}

void IsoCameraMover::MoveToPoint(Vec3 point) {
    // Inverse of GetLookPointPosition. The point's height is ignored, since Root supplies its own.
    Vec3 place = point - Root->Forward() * GetLookPointOffset();
    Root->SetPosition({place.x, Root->Position().y - Root->Forward().y * GetLookPointOffset(), place.z});
}

// Moves nothing itself. The look point is clamped, not the camera: with an offset of 40 and bounds
// from -50 to 50, a camera at 30 looks at 70, is held to 50 and comes back as 10.
Vec3 IsoCameraMover::SetPosition(Vec3 worldPosition) const {
    if (!Bounds) return worldPosition;
    Vec3 offset = GetLookPointOffsetVector(), middle = Bounds->Obj().Position(), half = Bounds->Size * 0.5f;
    auto within = [](float at, float from, float reach) {
        return std::clamp(at, from - reach, from + reach);
    };
    return {within(worldPosition.x + offset.x, middle.x, half.x) - offset.x, worldPosition.y,
            within(worldPosition.z + offset.z, middle.z, half.z) - offset.z};
}

// ---- Fingers
void IsoCameraMover::ReadInput() {
    auto fingers = Touches.Fingers();
    if (fingers.empty()) {
        _singleFingerBlock = false;
    } else if (fingers.size() == 2) {
        // When one finger of a pinch lifts first, the other must not start dragging.
        _singleFingerBlock = true;
        Pinch(*fingers[0], *fingers[1]);
    } else if (fingers.size() == 1 && !_singleFingerBlock && !IsMoveToTarget()) {
        Pan(*fingers[0]);
    }
}

void IsoCameraMover::Pinch(const Finger& a, const Finger& b) {
    float now = Length(a.Position - b.Position);
    float before = Length(a.Position - a.Movement - b.Position + b.Movement);
    if (a.Down || b.Down || now <= 0 || before <= 0) return;
    // Spreading the fingers from 100 to 200 pixels gives -0.5, which at a sensitivity of 10 lowers
    // the camera by 2.5.
    SetZoom(GetZoom() + 0.5f * ZoomSensitivity * (before / now - 1));
}

// Empty if the ray meets nothing on the chosen layers. Needs a main camera, which Pan checks
// beforehand.
std::optional<Vec2> IsoCameraMover::GroundUnder(Vec2 screenPoint) const {
    constexpr float kReach = 1000;  // metres
    auto [from, direction] = Camera::Main()->Through(screenPoint);
    auto hit = Physics::Ray(from, direction, kReach, {.Layers = LayerBits(MovePlaneMask)});
    return hit ? std::optional(Vec2{hit->Point.x, hit->Point.z}) : std::nullopt;
}

void IsoCameraMover::Pan(const Finger& finger) {
    if (!Camera::Main()) return;
    if (finger.Down) {
        auto start = UseCastForMove ? GroundUnder(finger.Position) : finger.Position;
        // In cast mode a touch that begins off the ground never becomes a drag, even if it slides
        // onto it.
        _isDown = start.has_value();
        if (start) _lastPosition = *start;
    }
    if (!finger.Held) _isDown = false;
    if (!_isDown) return;
    Vec3 place = Root->Position();
    if (!UseCastForMove) {
        // At a height of 60 on a screen 1000 pixels wide, 100 pixels move the camera by 6.
        Vec2 way = (finger.Position - _lastPosition) * (_moveSensitivity / std::max(Ui::Screen.x, 1.f));
        Vec3 moved = place - Root->Right() * way.x - Root->Forward() * way.y;
        Root->SetPosition(SetPosition({moved.x, place.y, moved.z}));
        _lastPosition = finger.Position;
    } else if (auto ground = GroundUnder(finger.Position)) {
        Vec2 way = *ground - _lastPosition;
        Vec3 moved = SetPosition(place - Vec3{way.x, 0, way.y});
        Root->SetPosition(moved);
        // The ground under the finger shifts with the camera. From 10 to 12 the way is 2, Root
        // moves by -2, and the stored point is 10 again; using the real movement keeps this right
        // when the bounds shorten it.
        _lastPosition = *ground + Vec2{moved.x - place.x, moved.z - place.z};  // once the camera has moved
    }
}
