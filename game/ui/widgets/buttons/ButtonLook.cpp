#include "game/ui/widgets/buttons/ButtonLook.h"

DESCRIBE(ButtonLook) {
    FIELDS(Content, Pressed, Disabled, DisabledFace, DisabledText);
    NEEDS(Content);
}

static constexpr float kPressedDepth = 5;

void ButtonLook::OnCreated() {
    _button = Obj().GetComponent<Button>();
    _face = Obj().GetComponent<Image>();
    _parts = Obj().GetComponent<ButtonContent>();
}

void ButtonLook::OnLateFrame() {
    States state = !_button->IsUsable()   ? States::Disabled
                   : _button->IsPressed() ? States::Pressed
                                          : States::Normal;
    if (state != _state) Show(state);
}

void ButtonLook::Show(States state) {
    States before = std::exchange(_state, state);
    if (before == States::Pressed) Content->Position.y += kPressedDepth;
    if (state == States::Pressed) Content->Position.y -= kPressedDepth;
    if (before == States::Normal) {
        _normalFace = *_face;
        _normalIcon = _parts->IconView->Colour;
        _normalText = _parts->TextView->Colour;
    }
    bool isDisabled = state == States::Disabled;
    _face->Sprite = isDisabled ? Disabled : state == States::Pressed ? Pressed : _normalFace.Sprite;
    _face->Colour = isDisabled ? DisabledFace : _normalFace.Colour;
    _parts->IconView->Colour = isDisabled ? DisabledText : _normalIcon;
    _parts->TextView->Colour = isDisabled ? DisabledText : _normalText;
}
