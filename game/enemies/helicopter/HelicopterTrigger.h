// Tells when something comes near, and when it has gone.
#pragma once

class HelicopterTrigger : public Component {
    COMPONENT(HelicopterTrigger, Component)
public:
    Ref<SceneObject> Target;
    float Radius = 10;                 // metres
    Hook<> OnEnterEvent, OnExitEvent;  // by turns; the first frame raises one of them

    void OnFrame() override;

private:
    std::optional<bool> _isInside;
};
