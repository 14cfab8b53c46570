/*
 * Shows a label with a text that is either fixed or read again from a function at each update.
 * Whenever text is set, both or one of the fields are refitted a frame later.
 */
#include "sdk/debug/elements/DebugInfo.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugInfo) {
    FIELDS(_labelField, _infoField);
    NEEDS(_labelField, _infoField);
}

void DebugInfo::DisplayInfo(std::string label, std::string info) {
    _labelField->Text = std::move(label);
    _infoField->Text = std::move(info);
    UpdateAutoSizing(_labelField);
    UpdateAutoSizing(_infoField);
}
void DebugInfo::DisplayInfo(std::string label, InfoFunction info) {
    _info = std::move(info);
    // Calls the function at once, so it must not be empty.
    DisplayInfo(std::move(label), _info());
}
void DebugInfo::UpdateActivity(bool) {
    if (_info) _infoField->Text = _info();
    UpdateAutoSizing(_infoField);
}
// Makes up for fits that UpdateAutoSizing skipped while the component was not live.
void DebugInfo::OnEnabled() {
    UpdateAutoSizing(_labelField);
    UpdateAutoSizing(_infoField);
}
void DebugInfo::UpdateAutoSizing(Ref<Label> textField) {
    if (IsLive()) StartRoutine(FitText(textField));
}
Routine DebugInfo::FitText(Ref<Label> textField) {
    // The line count is read a frame after the text was set, not straight away.
    co_await NextFrame{};
    textField->AutoSize = textField->LineCount() > 1;
}

}  // namespace VelloranSDK::Module::Debug
