// A plain follow camera. It stands at an offset from its target and moves to a new offset in half a second.
#pragma once

class CameraOffsetContainer;

class CameraTarget : public Component {
    COMPONENT(CameraTarget, Component)
public:
    Ref<SceneObject> Target;
    Ref<CameraOffsetContainer> CurrentOffset;
    Curve TransitCurve;  // eases the way to the next offset, 0 to 1

    void SetTarget();  // shows this camera's view
    void SetOffset(Ref<CameraOffsetContainer> offset);
    void ForceApplyOffset();  // jumps there at once

    void OnStarted() override { _previousOffset = CurrentOffset; }
    void OnLateFrame() override;

private:
    Routine Transit(Ref<CameraOffsetContainer> offset);

    Ref<CameraOffsetContainer> _previousOffset;
    float _transit = 1;
    RoutineHandle _transition;
};
