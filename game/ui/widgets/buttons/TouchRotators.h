// Components that let a finger turn a model.
#pragma once
#include "engine/ui/input/Pointer.h"

// Turns the model about both axes, but never upside down.
class TouchObjectRotator : public Component, public IPointerDown, public IPointerUp {
    COMPONENT(TouchObjectRotator, Component)
public:
    Ref<SceneObject> Target;
    bool X = true, Y = true;  // may tilt up and down; may turn sideways
    float AnglePerScreenWidth = 90;
    bool CheckPointerOnUI = false;  // ignores fingers that went down elsewhere

    bool IsUserRotating() const { return _isUserRotating; }

    void OnPointerDown(const PointerEvent&) override { _pointerOnUI = true; }
    void OnPointerUp(const PointerEvent&) override { _pointerOnUI = false; }
    void OnCreated() override { _currentRotation = EulerAngles(Target->Rotation()); }
    void OnFrame() override;
    void OnDisabled() override { _pointerOnUI = _isUserRotating = false; }

private:
    void TurnBy(Vec2 pixels);

    Vec3 _currentRotation;
    bool _pointerOnUI = false, _isUserRotating = false;
};

// Turns the model only sideways. The model keeps turning for a while after a moving finger is lifted.
class TouchObjectRotator2 : public Component, public IPointerDown, public IPointerUp, public IDrag {
    COMPONENT(TouchObjectRotator2, Component)
public:
    Ref<SceneObject> Target;
    float AnglePerScreenWidth = 270;
    float InertiaFadeSpeed = 5;

    bool IsUserRotating() const { return _isUserRotating; }
    void ResetInertia() { _inertiaVelocity = 0; }

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void TurnBy(float degrees);

    bool _isUserRotating = false;
    float _inertiaVelocity = 0;  // degrees per second
    double _lastDrag = 0;        // when the finger moved last
};
