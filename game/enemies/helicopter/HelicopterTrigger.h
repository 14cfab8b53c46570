// Reports when its target comes near and when the target leaves.
#pragma once

class HelicopterTrigger : public Component {
    COMPONENT(HelicopterTrigger, Component)
public:
    Ref<SceneObject> Target;
    float Radius = 10;                 // metres
    Hook<> OnEnterEvent, OnExitEvent;  // raised in turn; one of them in the first frame

    void OnFrame() override;

private:
    std::optional<bool> _isInside;
};
