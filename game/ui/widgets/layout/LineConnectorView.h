// A bar that is stretched from this object to another one.
#pragma once
#include "engine/ui/UiRect.h"

class LineConnectorView : public Component {
    COMPONENT(LineConnectorView, Component)
public:
    Ref<UiRect> View;
    Ref<SceneObject> Target;

    void SetLinePoints(Ref<SceneObject> target);

    void OnEnabled() override { Stretch(); }
    void OnFrame() override { Stretch(); }

private:
    void Stretch();
};
