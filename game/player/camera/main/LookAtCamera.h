// Turns its object to the camera.
#pragma once

class LookAtCamera : public Component {
    COMPONENT(LookAtCamera, Component)
public:
    bool XAxis = false;  // the object keeps its own roll and takes the camera's heading

    void OnStarted() override;
    void OnFrame() override;

private:
    Ref<SceneObject> _camera;
};
