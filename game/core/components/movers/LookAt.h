// Turns to something in each frame.
#pragma once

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
