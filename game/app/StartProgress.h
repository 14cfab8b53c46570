// Shows the progress of a start that takes long, as when outside services don't answer. The first scene and
// the scene with the services continue the same progress.
#pragma once

class StartProgress : public Component {
    COMPONENT(StartProgress, Component)
public:
    float Delay = 1;            // seconds; most starts are finished by then
    Ref<SceneObject> Bar;       // shown after the delay
    Hook<float> ProgressEvent;  // 0 to 1

    void OnFrame() override;
};
