// The camera over the home base. One finger drags the ground, two or the mouse wheel bring it nearer; it can
// glide to a place or follow somebody.
#pragma once
#include "engine/input/Gestures.h"
#include "engine/math/Curve.h"
#include "engine/physics/Collider.h"
#include "engine/ui/input/Pointer.h"

// Reads the wheel where its object, or something below it, lies under the mouse.
class IsoCameraMover : public Component, public IWheel {
    COMPONENT(IsoCameraMover, Component)
public:
    Ref<SceneObject> Root;         // moves; its height is that of the camera
    Ref<SceneObject> CameraPivot;  // below it, tipped down
    bool InputActive = true;

    // ---- Height above the ground
    float ZoomSensitivity = 10;
    float ZoomMin = 30, ZoomMax = 90;
    Curve ZoomSmoothCurve;  // none: evenly
    float GroundOffset = 0;

    // ---- Dragging
    Ref<BoxCollider> Bounds;  // the point in the middle of the picture stays above it
    // What lies under the finger stays there; else a drag over the whole screen is as long as it is high.
    bool UseCastForMove = false;
    std::vector<int> MovePlaneMask;
    Gestures Touches;

    // ---- Gliding
    float MoveToTransitionTime = 1;         // seconds, for the following distance and more
    float MoveToTransitionDistanceMax = 2;  // metres
    Curve MoveToTransitionCurve;            // none: evenly

    void SetInputActive(bool active) { InputActive = active; }
    float GetZoom() const { return Root->Position().y - GroundOffset; }
    bool IsMoveToTarget() const { return _followTarget || _followPosition; }
    void SetZoom(float zoom);
    void Zoom(float delta) { SetZoom(GetZoom() - ZoomSensitivity * delta); }
    void SetZoomSmooth(float value, float time) { StartRoutine(_setZoomCor, GlideZoom(value, time)); }
    void SetFollowTarget(Ref<SceneObject> target);  // none: it stays where it is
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
    float GetLookPointOffset() const;  // how far ahead of it the camera looks at the ground
    Vec3 GetLookPointOffsetVector() const {
        return Vec3{0, GetZoom(), 0} + Root->Forward() * GetLookPointOffset();
    }

    void OnCreated() override;
    void OnFrame() override;
    void OnWheel(Vec2 steps) override {
        if (InputActive) Zoom(steps.y * kWheelStep);
    }

private:
    static constexpr float kWheelStep = 0.3f;  // of a pinch to twice the size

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
    Vec2 _lastPosition;  // of the finger, or what lay under it
    bool _isDown = false;
    float _moveSensitivity = 1;
    bool _singleFingerBlock = false;  // after a pinch, until all fingers are lifted
    RoutineHandle _setZoomCor;
};
