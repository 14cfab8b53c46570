// A plain follow camera: stands at an offset from its target and goes over to another one in half a second.
#pragma once

class CameraOffsetContainer;

class CameraTarget : public Component {
    COMPONENT(CameraTarget, Component)
public:
    Ref<SceneObject> Target;
    Ref<CameraOffsetContainer> CurrentOffset;
    Curve TransitCurve;  // of the way to the next offset, 0 to 1

    void SetTarget();  // the picture comes from here
    void SetOffset(Ref<CameraOffsetContainer> offset);
    void ForceApplyOffset();  // without the way there

    void OnStarted() override { _previousOffset = CurrentOffset; }
    void OnLateFrame() override;

private:
    Routine Transit(Ref<CameraOffsetContainer> offset);

    Ref<CameraOffsetContainer> _previousOffset;
    float _transit = 1;
    RoutineHandle _transition;
};
