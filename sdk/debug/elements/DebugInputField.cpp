/*
 * Gives a text field its label and starting text, and passes later changes to a callback.
 */
#include "sdk/debug/elements/DebugInputField.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugInputField) {
    FIELDS(_label, _inputField);
    NEEDS(_label, _inputField);
}

void DebugInputField::Init(std::string label, std::string initialValue,
                           std::function<void(std::string)> onChange) {
    _label->Text = std::move(label);
    // Set silently and before the listener is added, so onChange isn't called for it.
    _inputField->SetTextSilently(std::move(initialValue));
    if (onChange) _inputField->Changed.Add(this, std::move(onChange));
}

}  // namespace VelloranSDK::Module::Debug
