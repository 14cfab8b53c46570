// Things that turn.
#pragma once

// Turns while it plays; then it may run down to where it began.
class AxisRotator : public Component {
    COMPONENT(AxisRotator, Component)
public:
    Vec3 Speeds;                // degrees per second about its own axes
    bool StopAtZero = false;    // it runs on to angle 0
    float MaxStopTime = 0.25f;  // seconds in which most of the rest is gone

    bool IsPlaying = false;

    void Play() { IsPlaying = true; }
    void Stop() { IsPlaying = false; }

    void OnFrame() override;

private:
    float RotateAxisToZero(float angle, float speed) const;
};

class AxisRotate : public Component {
    COMPONENT(AxisRotate, Component)
public:
    Vec3 Rotation;  // degrees per second about its own axes

    void OnFrame() override;
};

class SimpleLookAt : public Component {
    COMPONENT(SimpleLookAt, Component)
public:
    Ref<SceneObject> Target;

    void OnLateFrame() override;
};

// The same for a scene's cameras.
class LookAtController : public SimpleLookAt {
    COMPONENT(LookAtController, SimpleLookAt)
};

// A door, a shutter, a lever: goes from its place to another one and back.
class Openable : public Component {
    COMPONENT(Openable, Component)
public:
    Vec3 OpenPosition, OpenTurn;  // metres and degrees from its place in the scene
    float Duration = 0.5f;        // seconds
    Hook<> OpenedEvent, ClosedEvent;

    void Open() { StartRoutine(_way, Move(1)); }
    void Close() { StartRoutine(_way, Move(0)); }

    void OnCreated() override { _closed = {Obj().LocalPosition(), Obj().LocalRotation()}; }

private:
    Routine Move(float target);

    Pose _closed;
    float _part = 0;  // 1: open
    RoutineHandle _way;
};
