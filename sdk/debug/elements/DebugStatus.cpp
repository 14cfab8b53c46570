/*
 * Holds an on/off state and shows it as a colour and, if there is a value label, as a word. The
 * methods that change the state redraw it themselves.
 */
#include "sdk/debug/elements/DebugStatus.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugStatus) {
    FIELDS(_label, _value, _image, _onColor, _offColor);
    NEEDS(_label, _image);
}

void DebugStatus::SetStatus(std::string label, bool initialState) {
    _label->Text = std::move(label);
    IsActive = initialState;
    UpdateVisuals();
}
void DebugStatus::ToggleState() {
    IsActive = !IsActive;
    UpdateVisuals();
}
void DebugStatus::UpdateActivity(bool isActive) {
    IsActive = isActive;
    UpdateVisuals();
}
void DebugStatus::UpdateVisuals() {
    // _value is not among the NEEDS and may be missing; the colour then has to do alone.
    if (_value) _value->Text = IsActive ? "Active" : "Inactive";
    _image->Colour = IsActive ? _onColor : _offColor;
}

}  // namespace VelloranSDK::Module::Debug
