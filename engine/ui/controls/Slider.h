// A value between two limits, which the player sets by dragging.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

class Slider : public Control, public IDrag {
    COMPONENT(Slider, Control)
public:
    float Min = 0, Max = 1, Amount = 0;
    bool Whole = false;
    Ref<UiRect> Fill, Handle;  // their anchors follow the amount
    Hook<float> Changed;
    void SetAmount(float);
    void SetAmountSilently(float);
    bool DragsAtOnce() const override { return true; }
    void OnPointerDown(const PointerEvent&) override;
    void OnDrag(const PointerEvent& e) override {
        if (e.IsMain()) Follow(e.Position);
    }
    void OnLateFrame() override;

private:
    void Follow(Vec2 point);
};

}  // namespace eng
