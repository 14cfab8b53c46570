// A ring that closes around the crosshair while the player stays out of cover. It tells him to duck once his
// enemies take aim, or at once when one of them can kill with a single shot.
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
