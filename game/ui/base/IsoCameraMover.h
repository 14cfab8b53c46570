// The camera over the home base. One finger drags the ground, two fingers or the mouse wheel zoom; the camera
// can glide to a place or follow a character.
#pragma once
#include "engine/input/Gestures.h"
#include "engine/math/Curve.h"
#include "engine/physics/Collider.h"
#include "engine/ui/input/Pointer.h"

// Reads the wheel while the mouse is over its object or a child of it.
class IsoCameraMover : public Component, public IWheel {
    COMPONENT(IsoCameraMover, Component)
public:
    Ref<SceneObject> Root;         // the object that moves; its height is the camera's
    Ref<SceneObject> CameraPivot;  // a child of Root that tilts down
    bool InputActive = true;

    // ---- Height above the ground
    float ZoomSensitivity = 10;
    float ZoomMin = 30, ZoomMax = 90;
    Curve ZoomSmoothCurve;  // none: constant speed
    float GroundOffset = 0;

    // ---- Dragging
    Ref<BoxCollider> Bounds;  // the point that the camera looks at stays within it
    // True: the ground follows the finger. False: a drag across the screen moves the camera by its height.
    bool UseCastForMove = false;
    std::vector<int> MovePlaneMask;
    Gestures Touches;

    // ---- Gliding
    float MoveToTransitionTime = 1;         // seconds, for the distance below and longer ones
    float MoveToTransitionDistanceMax = 2;  // metres
    Curve MoveToTransitionCurve;            // none: constant speed

    void SetInputActive(bool active) { InputActive = active; }
    float GetZoom() const { return Root->Position().y - GroundOffset; }
    bool IsMoveToTarget() const { return _followTarget || _followPosition; }
    void SetZoom(float zoom);
    void Zoom(float delta) { SetZoom(GetZoom() - ZoomSensitivity * delta); }
    void SetZoomSmooth(float value, float time) { StartRoutine(_setZoomCor, GlideZoom(value, time)); }
    void SetFollowTarget(Ref<SceneObject> target);  // none: the camera stays where it is
    void MoveToPointSmooth(Vec3 target);
    void MoveToPoint(Vec3 point);  // at once
    void MoveToPoint(Ref<SceneObject> target) {
        if (target) MoveToPoint(target->Position());
    }
    Vec3 SetPosition(Vec3 worldPosition) const;  // the nearest place for the root within the bounds

    Vec3 GetDownPointPosition() const { return Root->Position() - Vec3{0, GetZoom(), 0}; }
    Vec3 GetLookPointPosition() const {
        return GetDownPointPosition() + Root->Forward() * GetLookPointOffset();
    }
    float GetLookPointOffset() const;  // how far ahead of the camera the point it looks at lies
    Vec3 GetLookPointOffsetVector() const {
        return Vec3{0, GetZoom(), 0} + Root->Forward() * GetLookPointOffset();
    }

    void OnCreated() override;
    void OnFrame() override;
    void OnWheel(Vec2 steps) override {
        if (InputActive) Zoom(steps.y * kWheelStep);
    }

private:
    static constexpr float kWheelStep = 0.3f;  // times ZoomSensitivity, for each step

    Routine GlideZoom(float value, float time);
    void StartMove(Vec3 target);
    void Follow();
    void ReadInput();
    void Pinch(const Finger&, const Finger&);
    void Pan(const Finger&);
    std::optional<Vec2> GroundUnder(Vec2 screenPoint) const;  // x and z

    Ref<SceneObject> _followTarget;
    std::optional<Vec3> _followPosition;
    Vec3 _startMoveToPosition;
    float _moveToTransitionValue = 0, _moveToTransitionTime = 0;
    Vec2 _lastPosition;  // the finger's last position, or the ground under it
    bool _isDown = false;
    float _moveSensitivity = 1;
    bool _singleFingerBlock = false;  // after a pinch, until all fingers are lifted
    RoutineHandle _setZoomCor;
};
