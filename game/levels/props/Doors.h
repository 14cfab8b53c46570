// Doors that the scene's events open and close.
#pragma once
#include "engine/math/Curve.h"

// Slides between two places. Each frame covers a part of the way that is left: fast, then ever slower.
class GarageDoor : public Component {
    COMPONENT(GarageDoor, Component)
public:
    Vec3 Closed, Open;    // local positions
    float MoveSpeed = 2;  // the part of the remaining way that it covers in a second
    float State = 1;      // where it goes: 0 is open, 1 is closed

    void SetState(float value) { State = value; }

    void OnStarted() override { currentState = State; }
    void OnFrame() override;

private:
    float currentState = 0;
};

// Swings about one axis, in a set time.
class OpenableDoor : public Component {
    COMPONENT(OpenableDoor, Component)
public:
    enum class AxisType { X, Y, Z };

    Ref<SceneObject> Door;
    float OpenTime = 1, CloseTime = 1;  // seconds
    float OpenAngle = 90;               // degrees
    AxisType Axis = AxisType::Y;
    bool UseOpenCurve = false;
    Curve OpenCurve;  // how far open it is, over the movement from 0 to 1

    void Open() { _isOpen = true; }
    void Close() { _isOpen = false; }

    void OnCreated() override;
    void OnFrame() override;

private:
    bool _isOpen = false;
    float _openValue = 0;
    Vec3 _originalRotation;
};
ENUM(OpenableDoor::AxisType, X, Y, Z)

// Eases from one rotation to the other.
class SimpleDoor : public Component {
    COMPONENT(SimpleDoor, Component)
public:
    float TransitionSpeed = 2;            // the part of the remaining way that it covers in a second
    Vec3 OpenedRotation, ClosedRotation;  // local, in degrees

    void Open() { TargetRotation = OpenedRotation; }
    void Close() { TargetRotation = ClosedRotation; }

    void OnStarted() override;
    void OnFrame() override;

private:
    std::optional<Vec3> TargetRotation;
};
