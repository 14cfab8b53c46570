// Turns its object towards the target in each frame.
#pragma once

class SimpleLookAt : public Component {
    COMPONENT(SimpleLookAt, Component)
public:
    Ref<SceneObject> Target;

    void OnLateFrame() override;
};

// The same, for the cameras of scenes.
class LookAtController : public SimpleLookAt {
    COMPONENT(LookAtController, SimpleLookAt)
};
