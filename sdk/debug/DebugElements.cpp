/*
 * Fills the controls of the debug pages and keeps them in step with the state they show. Setup
 * methods write the texts and attach listeners to the engine's controls. For the classes with a
 * state, UpdateActivity() asks ActivityCheck and passes the answer to the virtual
 * UpdateActivity(bool), which each class turns into its own look. Dropdowns and input fields stand
 * outside this path.
 */
#include "sdk/debug/DebugElements.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugObjectWithStateUpdate) {}
DESCRIBE(DebugButton) {
    FIELDS(_button, _label);
}
DESCRIBE(SliderBasedObject) {
    FIELDS(_slider, _label, _valueTextField);
}
DESCRIBE(DebugSlider) {}
DESCRIBE(DebugInfo) {
    FIELDS(_labelField, _infoField);
}
DESCRIBE(DebugStatus) {
    FIELDS(_label, _value, _image, _onColor, _offColor);
}
DESCRIBE(DebugToggle) {
    FIELDS(_button);
}
DESCRIBE(DebugDropdown) {
    FIELDS(_label, _dropdown);
}
DESCRIBE(DebugInputField) {
    FIELDS(_label, _inputField);
}

// ---- Keeping up to date
void DebugObjectWithStateUpdate::InitUpdate(Check isUpdateNeeded, Check activityCheck) {
    // An empty check leaves the default in place, since calling an empty std::function would throw
    // in UpdateActivityIfNeeded.
    if (isUpdateNeeded) IsUpdateNeeded = std::move(isUpdateNeeded);
    ActivityCheck = std::move(activityCheck);
    // Called without a test, so activityCheck must hold a function.
    UpdateActivity(ActivityCheck());
}
void DebugObjectWithStateUpdate::UpdateActivity() {
    if (ActivityCheck) UpdateActivity(ActivityCheck());
}
void DebugObjectWithStateUpdate::UpdateActivityIfNeeded() {
    if (Obj().Active() && IsUpdateNeeded()) UpdateActivity();
}

// ---- Button
void DebugButton::Init(std::string label, Action onClick) {
    _label->Text = std::move(label);
    _button->Click.Add(this, [onClick = std::move(onClick)] {
        if (onClick) onClick();
    });
}

// ---- Slider
void SliderBasedObject::Init(std::string label, Check activityCheck,
                             std::function<void(float)> onValueChanged) {
    ActivityCheck = std::move(activityCheck);
    _label->Text = std::move(label);
    _slider->Changed.Add(this, &SliderBasedObject::OnSliderUpdate);
    if (onValueChanged) _slider->Changed.Add(this, std::move(onValueChanged));
    // Writes the value text for the amount the slider already has; the caller's function is not
    // called here.
    OnSliderUpdate(_slider->Amount);
}
void DebugSlider::SetupSlider(const SliderSetup& setup) {
    // Range and whole-number mode are set before the amount, so that it meets the final limits.
    _slider->Min = setup.Min;
    _slider->Max = setup.Max;
    _slider->Whole = setup.IsIntValue;
    if (setup.IsApplyValueFromStart) _slider->SetAmount(setup.Initial);
    else _slider->SetAmountSilently(setup.Initial);
}
void DebugSlider::UpdateActivity(bool isActive) {
    SliderBasedObject::UpdateActivity(isActive);
    // Once hidden, the slider fails the Active test in UpdateActivityIfNeeded, so it takes a
    // direct UpdateActivity call to show it again.
    Obj().SetActive(isActive);
}
void DebugSlider::OnSliderUpdate(float value) {
    _valueTextField->Text = Format("{0:1}", value);
}

// ---- Information
void DebugInfo::DisplayInfo(std::string label, std::string info) {
    _labelField->Text = std::move(label);
    _infoField->Text = std::move(info);
    UpdateAutoSizing(_labelField);
    UpdateAutoSizing(_infoField);
}
void DebugInfo::DisplayInfo(std::string label, InfoFunction info) {
    // Kept so that UpdateActivity can read a fresh text later. It is also called right here, so it
    // must not be empty.
    _info = std::move(info);
    DisplayInfo(std::move(label), _info());
}
void DebugInfo::UpdateActivity(bool) {
    if (_info) _infoField->Text = _info();
    UpdateAutoSizing(_infoField);
}
void DebugInfo::OnEnabled() {
    UpdateAutoSizing(_labelField);
    UpdateAutoSizing(_infoField);
}
void DebugInfo::UpdateAutoSizing(Ref<Label> textField) {
    // Texts set while the object is not live are fitted later by OnEnabled.
    if (IsLive()) StartRoutine(FitText(textField));
}
Routine DebugInfo::FitText(Ref<Label> textField) {
    // The line count belongs to the laid-out text, so it is read a frame after the change. Only a
    // text of more than one line gets automatic sizing.
    co_await NextFrame{};
    textField->AutoSize = textField->LineCount() > 1;
}

// ---- Status and toggle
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
    // The text label is optional; the image is required.
    if (_value) _value->Text = IsActive ? "Active" : "Inactive";
    _image->Colour = IsActive ? _onColor : _offColor;
}
void DebugToggle::SetToggleAction(std::function<void(bool)> onClick) {
    _button->Click.Add(this, [this, onClick = std::move(onClick)] {
        // The state flips first, so onClick receives the new one: a click while inactive passes
        // true.
        ToggleState();
        if (onClick) onClick(IsActive);
    });
}

// ---- List and text: they tell nobody of their first value
void DebugDropdown::Init(std::string label, const std::vector<std::string>& options, int initial,
                         std::function<void(int)> onSelected) {
    _label->Text = std::move(label);
    _dropdown->Options.clear();
    for (const std::string& option : options) _dropdown->Options.push_back({option, {}});
    // The options are in place before the choice that refers to them, and the listener is added
    // after it.
    _dropdown->ChooseSilently(initial);
    if (onSelected) _dropdown->Changed.Add(this, std::move(onSelected));
}
void DebugInputField::Init(std::string label, std::string initialValue,
                           std::function<void(std::string)> onChange) {
    _label->Text = std::move(label);
    _inputField->SetTextSilently(std::move(initialValue));
    if (onChange) _inputField->Changed.Add(this, std::move(onChange));
}

}  // namespace VelloranSDK::Module::Debug
