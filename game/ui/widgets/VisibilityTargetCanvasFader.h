// Lets a VisibilityController fade a canvas.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/widgets/VisibilityController.h"

class VisibilityTargetCanvasFader : public Component, public IVisibilityTarget {
    COMPONENT(VisibilityTargetCanvasFader, Component)
public:
    Ref<CanvasGroupFader> Fader;

    void Show() override { Fader->Show(); }
    void Hide() override { Fader->Hide(); }
};
