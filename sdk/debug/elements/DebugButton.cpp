/*
 * Sets a button's text and passes its clicks on to an action.
 */
#include "sdk/debug/elements/DebugButton.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugButton) {
    FIELDS(_button, _label);
    NEEDS(_button, _label);
}

void DebugButton::Init(std::string label, Action onClick) {
    _label->Text = std::move(label);
    // The wrapper allows an empty onClick: a click then does nothing, where calling it directly
    // would throw.
    _button->Click.Add(this, [onClick = std::move(onClick)] {
        if (onClick) onClick();
    });
}

}  // namespace VelloranSDK::Module::Debug
