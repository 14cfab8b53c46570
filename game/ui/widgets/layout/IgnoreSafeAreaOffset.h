// Extends an element beyond its parent's safe area, to the lower or upper edge of the screen.
#pragma once
#include "engine/ui/layout/SafeAreaFitter.h"

class IgnoreSafeAreaOffset : public Component {
    COMPONENT(IgnoreSafeAreaOffset, Component)
public:
    Ref<UiRect> TargetRect;
    bool IgnoreDown = false, IgnoreUp = false;

    void OnStarted() override;
    void OnFrame() override;

private:
    Ref<SafeAreaFitter> _safeArea;
    Vec2 _originalMin, _originalMax;  // its anchors in the scene
};
