// Components that place a rectangle at another object.
#pragma once
#include "engine/ui/UiRect.h"

// Follows an object of the interface or of the world, but stays within the screen.
class RectTransformFollow : public Component {
    COMPONENT(RectTransformFollow, Component)
public:
    Ref<UiRect> Target;
    bool UseWorldTarget = false;
    Ref<SceneObject> WorldTarget;
    bool ClampScreenPosition = true;
    Vec2 ClampPadding;  // pixels

    void SetTarget(Ref<UiRect> target);
    void SetWorldTarget(Ref<SceneObject> target);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Recalculate();
};

class RectTransformRepeater : public Component {
    COMPONENT(RectTransformRepeater, Component)
public:
    Ref<UiRect> Origin, Repeater;
    bool Position = true;

    void SetOrigin(Ref<UiRect> origin);
    void Apply();

    void OnStarted() override {
        if (Origin) Apply();
    }
};
