// A door, a shutter, a lever: moves from its place in the scene to its open position and back.
#pragma once

class Openable : public Component {
    COMPONENT(Openable, Component)
public:
    Vec3 OpenPosition, OpenTurn;  // metres and degrees, relative to its place in the scene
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
