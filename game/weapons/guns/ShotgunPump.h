// Slides a part of a gun out and back, as a pump does after a shot.
#pragma once

class ShotgunPump : public Component {
    COMPONENT(ShotgunPump, Component)
public:
    Vec3 SlideOffset;  // in the parent's space
    float StartDelay = 0.1f;
    float SlideTime = 0.2f;  // seconds, out and back
    Hook<> StartActionEvent, MidActionEvent, EndActionEvent;

    void Action() { Action(StartDelay); }
    void Action(float delay);
    void CancelAction();  // the part is back at once

    void OnCreated() override;

private:
    Routine Slide(float delay);
    void Show(float part);

    Vec3 _originPos;
    RoutineHandle _action;
};
