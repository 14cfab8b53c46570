// Invokes Click when it is pressed.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

class Button : public Control, public IPointerClick {
    COMPONENT(Button, Control)
public:
    Hook<> Click;
    void Press();  // as if it were clicked; does nothing when it is not usable
    void OnPointerClick(const PointerEvent& e) override {
        if (e.IsMain()) Press();
    }
};

}  // namespace eng
