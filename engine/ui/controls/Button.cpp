/*
 * Runs the Click handlers, but only while the button is usable.
 */
#include "engine/ui/controls/Button.h"

namespace eng {

DESCRIBE(Button) {
    FIELDS(Click);
    METHODS(Press);
}

void Button::Press() {
    if (IsUsable()) Click.Invoke();
}

}  // namespace eng
