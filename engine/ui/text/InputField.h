#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/text/Label.h"

namespace eng {

// One line of text that the player types. It takes keys while it is the selected object. Ctrl and C copy all
// of it, Ctrl and V insert what was copied.
class InputField : public Control, public IPointerClick {
    COMPONENT(InputField, Control)
public:
    std::string Text;
    int Limit = 0;  // characters; 0: any number
    bool DigitsOnly = false;
    Ref<eng::Label> Label, Hint;  // the typed text, and what stands there while it is empty
    Ref<UiRect> Caret;            // moved and blinked; a child of the label
    Hook<std::string> Changed, Submitted;

    void SetText(std::string);  // raises Changed
    void SetTextSilently(std::string);
    void OnSelect() override;
    void OnDeselect() override;
    void OnPointerClick(const PointerEvent&) override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnLateFrame() override;

private:
    void Type(std::string_view);
    void Press(const std::string& key);
    size_t Before(size_t) const, After(size_t) const;  // the neighbouring character's place
    size_t _caret = 0;                                 // a byte
    bool _editing = false;
    double _blink = 0;
};

}  // namespace eng
