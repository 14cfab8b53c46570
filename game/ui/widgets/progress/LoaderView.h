// A ring that fills and empties while it turns, shown during loading.
#pragma once
#include "engine/ui/pictures/Image.h"

class LoaderView : public Component {
    COMPONENT(LoaderView, Component)
public:
    float Speed = 0.8f;  // fills per second
    Ref<Image> Loader;   // with a radial fill

    void OnEnabled() override { StartRoutine(_turning, Turn()); }
    void OnDisabled() override { StopRoutine(_turning); }

private:
    Routine Turn();
    void ShowPart(float fill, float degrees);

    RoutineHandle _turning;
};
