// A cover that fades in or out each time it is enabled.
#pragma once
#include "engine/ui/Canvas.h"

class FadeCanvasGroupOnEnable : public Component {
    COMPONENT(FadeCanvasGroupOnEnable, Component)
public:
    Ref<CanvasGroup> Group;
    bool Unfade = false;  // starts opaque and fades out
    float FadeTime = 1;   // seconds

    void OnEnabled() override { Group->Alpha = Unfade ? 1 : 0; }
    void OnFrame() override;
};
