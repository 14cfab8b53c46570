// Round the crosshair a ring closes while the player stays out of cover. Once his enemies take aim it tells
// him to duck, and at once when one of them needs a single shot.
#pragma once
#include "engine/ui/pictures/Image.h"

class ExposureView : public Component {
    COMPONENT(ExposureView, Component)
public:
    Ref<Image> Back, Ring;
    Ref<SceneObject> Warning;
    Colour SafeColour, DangerColour;

    void OnFrame() override;
};
