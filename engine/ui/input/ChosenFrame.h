// The frame around the control that the arrow keys or a gamepad have chosen. A mouse has its own pointer.
#pragma once
#include "engine/ui/UiRect.h"

namespace eng {

class ChosenFrame : public Component {
    COMPONENT(ChosenFrame, Component)
public:
    Ref<UiRect> Frame;
    float Gap = 8;  // canvas units between the control and the frame

    void OnLateFrame() override;
};

}  // namespace eng
