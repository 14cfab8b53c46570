/*
 * Ties a slider to its value text and to a callback. SetupSlider belongs before Init, because Init
 * shows the amount that the slider has at that moment.
 */
#include "sdk/debug/elements/Sliders.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(SliderBasedObject) {
    FIELDS(_slider, _label, _valueTextField);
    NEEDS(_slider, _label, _valueTextField);
}
DESCRIBE(DebugSlider) {}

void SliderBasedObject::Init(std::string label, Check activityCheck,
                             std::function<void(float)> onValueChanged) {
    ActivityCheck = std::move(activityCheck);
    _label->Text = std::move(label);
    _slider->Changed.Add(this, &SliderBasedObject::OnSliderUpdate);
    if (onValueChanged) _slider->Changed.Add(this, std::move(onValueChanged));
    // Writes the text once by hand, as the listener added above runs only on later changes.
    OnSliderUpdate(_slider->Amount);
}
void DebugSlider::SetupSlider(const SliderSetup& setup) {
    // The range and the whole-number setting go in ahead of the amount, so that it isn't set
    // against the old ones.
    _slider->Min = setup.Min;
    _slider->Max = setup.Max;
    _slider->Whole = setup.IsIntValue;
    if (setup.IsApplyValueFromStart) _slider->SetAmount(setup.Initial);
    else _slider->SetAmountSilently(setup.Initial);
}
void DebugSlider::UpdateActivity(bool isActive) {
    // The base class sets whether the slider can be moved; hiding the object comes on top of that.
    SliderBasedObject::UpdateActivity(isActive);
    Obj().SetActive(isActive);
}
void DebugSlider::OnSliderUpdate(float value) {
    _valueTextField->Text = Format("{0:1}", value);
}

}  // namespace VelloranSDK::Module::Debug
