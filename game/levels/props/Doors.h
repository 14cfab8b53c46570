// Doors that the scene's events open and close.
#pragma once
#include "engine/math/Curve.h"

// Slides between two places. It closes a part of what is left with each frame: fast, then ever slower.
class GarageDoor : public Component {
    COMPONENT(GarageDoor, Component)
public:
    Vec3 Closed, Open;    // local positions
    float MoveSpeed = 2;  // the part of its way that it makes in a second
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
    Curve OpenCurve;  // how far it is, over its way from 0 to 1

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

// Eases from one turn to the other.
class SimpleDoor : public Component {
    COMPONENT(SimpleDoor, Component)
public:
    float TransitionSpeed = 2;            // the part of its way that it makes in a second
    Vec3 OpenedRotation, ClosedRotation;  // local, in degrees

    void Open() { TargetRotation = OpenedRotation; }
    void Close() { TargetRotation = ClosedRotation; }

    void OnStarted() override;
    void OnFrame() override;

private:
    std::optional<Vec3> TargetRotation;
};
