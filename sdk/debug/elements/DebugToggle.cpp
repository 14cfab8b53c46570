/*
 * Turns clicks into changes of the toggle's state and reports them.
 */
#include "sdk/debug/elements/DebugToggle.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugToggle) {
    FIELDS(_button);
    NEEDS(_button);
}

void DebugToggle::SetToggleAction(std::function<void(bool)> onClick) {
    _button->Click.Add(this, [this, onClick = std::move(onClick)] {
        // Flips first, so that onClick receives the new state.
        ToggleState();
        if (onClick) onClick(IsActive);
    });
}

}  // namespace VelloranSDK::Module::Debug
