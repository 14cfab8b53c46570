// A button with a picture and a text.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

class ButtonContent : public Component {
    COMPONENT(ButtonContent, Component)
public:
    Ref<Image> IconView;
    Ref<Label> TextView;

    Ref<Button> GetButton() {
        if (!_button) _button = Obj().GetComponent<Button>();
        return _button;
    }
    void SetIcon(Ref<Sprite> icon) { IconView->Sprite = icon; }
    void SetText(std::string text) { TextView->SetText(std::move(text)); }

private:
    Ref<Button> _button;
};
