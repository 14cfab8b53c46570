// For the light background of a selected element: darkens the texts and pictures on it while it is shown.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

class InkOnPaper : public Component {
    COMPONENT(InkOnPaper, Component)
public:
    std::vector<Ref<Label>> Labels;
    std::vector<Ref<Image>> Images;
    Colour Ink;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::vector<Colour> _before;
};
