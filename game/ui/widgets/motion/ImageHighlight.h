// A flash that appears at once and fades out after a second.
#pragma once
#include "game/core/components/CanvasGroupFader.h"

class ImageHighlight : public Component {
    COMPONENT(ImageHighlight, Component)
public:
    Ref<CanvasGroupFader> Fader;

    void Highlight();
};
