// Reports the object that a single finger taps, whatever its type.
#pragma once
#include "engine/input/Gestures.h"

class SelectableObjectTapHandler : public Component {
    COMPONENT(SelectableObjectTapHandler, Component)
public:
    Hook<Ref<SceneObject>> ClickEvent;  // none if the finger left the object or hit nothing
    Gestures Use;                       // which fingers count
    float DragCancelDistance = 0.3f;    // inches in one frame

    static bool OverColliderCheck(Vec2 screenPosition, const std::vector<int>& ignoredLayers);

    void OnFrame() override;

private:
    Ref<SceneObject> _fingerDownTarget;
    double _pressTime = 0;
    float _clickLongTreshold = 0.5f;  // seconds
    bool _swiped = false;
};
