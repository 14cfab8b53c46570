// Tells how far the start is once it takes long, as when outside services are silent. The first scene and the
// one with the services show one progress.
#pragma once

class StartProgress : public Component {
    COMPONENT(StartProgress, Component)
public:
    float Delay = 1;            // seconds; most starts are over by then
    Ref<SceneObject> Bar;       // there from then on
    Hook<float> ProgressEvent;  // 0 to 1

    void OnFrame() override;
};
