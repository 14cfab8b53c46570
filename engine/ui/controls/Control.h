// Something to press. Its look follows its state; a control in a group that is not interactable is disabled.
#pragma once
#include "engine/ui/input/Pointer.h"
#include "engine/ui/pictures/Graphic.h"

namespace eng {

class Control : public Component,
                public IPointerDown,
                public IPointerUp,
                public IPointerEnter,
                public IPointerExit,
                public ISelect {
    COMPONENT(Control, Component)
public:
    bool Interactable = true;
    bool IsDefault = false;  // a key presses this control while no other is chosen
    Ref<Graphic> Target;     // tinted with the state's colour; null: the graphic on this object
    Colour NormalTint, HoverTint{0.9f, 0.95f, 1, 1}, PressedTint{0.7f, 0.7f, 0.7f, 1},
        DisabledTint{0.6f, 0.6f, 0.6f, 0.5f};
    float FadeTime = 0.08f;  // seconds of real time
    float PressedScale = 1;  // of this object while it is pressed

    bool IsUsable() const;  // enabled and interactable, like the groups above it
    bool IsPressed() const { return _fingers > 0; }

    void OnPointerDown(const PointerEvent& e) override { _fingers += e.IsMain(); }
    void OnPointerUp(const PointerEvent& e) override;
    void OnPointerEnter(const PointerEvent&) override { ++_hovering; }
    void OnPointerExit(const PointerEvent&) override { _hovering = std::max(0, _hovering - 1); }
    void OnSelect() override {}
    void OnDeselect() override {}
    void OnDisabled() override {
        _fingers = _hovering = 0;
        _fade = 1;
    }
    void OnLateFrame() override;

private:
    void Scale();

    int _fingers = 0, _hovering = 0;
    Colour _from, _to;
    float _fade = 1;
    bool _shown = false;
};

}  // namespace eng
