// Shows the state of the button on the same object: lower while pressed, flat and grey while disabled.
#pragma once
#include "game/ui/widgets/buttons/ButtonContent.h"

class ButtonLook : public Component {
    COMPONENT(ButtonLook, Component)
public:
    Ref<UiRect> Content;  // the button's picture and text
    Ref<Sprite> Pressed, Disabled;
    Colour DisabledFace, DisabledText;

    void OnCreated() override;
    void OnLateFrame() override;

private:
    enum class States { Normal, Pressed, Disabled };
    void Show(States);

    Ref<Button> _button;
    Ref<Image> _face;
    Ref<ButtonContent> _parts;
    States _state = States::Normal;
    ImageLook _normalFace;
    Colour _normalIcon, _normalText;
};
