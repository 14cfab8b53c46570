// Shows the state of the button on the same object: pressed it lies lower, out of use it is flat and grey.
#pragma once
#include "game/ui/widgets/buttons/ButtonContent.h"

class ButtonLook : public Component {
    COMPONENT(ButtonLook, Component)
public:
    Ref<UiRect> Content;  // what lies on the button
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
