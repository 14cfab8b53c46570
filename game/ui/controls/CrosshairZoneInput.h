// Passes on the input of the screen zone where fingers aim.
#pragma once
#include "engine/ui/input/Pointer.h"
#include "engine/ui/input/RestingFingers.h"
#include "game/ui/controls/PlayerControllsUI.h"

class CrosshairZoneInput : public Component,
                           public IPointerDown,
                           public IPointerUp,
                           public IDrag,
                           public ITakesRestingFingers {
    COMPONENT(CrosshairZoneInput, Component)
public:
    Ref<PlayerControllsUI> Controls;

    bool DragsAtOnce() const override { return true; }  // the controls have a threshold of their own
    void OnPointerDown(const PointerEvent& finger) override { Controls->InputAimDown(finger); }
    void OnPointerUp(const PointerEvent&) override;
    void OnDrag(const PointerEvent& finger) override { Controls->CrosshairControlDrag(finger); }
    void OnDisabled() override;
};
