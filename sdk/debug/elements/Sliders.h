// Sliders on a page of the debug panel.
#pragma once
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Label.h"
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

// Initial is brought into the range: with min 0 and max 10, 15 becomes 10 and -3 becomes 0. Should
// min be greater than max, the result is min.
struct SliderSetup {
    SliderSetup(float min, float max, float initial, bool isIntValue = true,
                bool isApplyValueFromStart = false)
        : Min(min),
          Max(max),
          Initial(std::max(min, std::min(max, initial))),
          IsApplyValueFromStart(isApplyValueFromStart),
          IsIntValue(isIntValue) {}
    float Min, Max, Initial;
    bool IsApplyValueFromStart, IsIntValue;
};

// Leaves it to the derived class how an amount is shown: OnSliderUpdate runs once from Init and
// then on each change of the slider.
class SliderBasedObject : public DebugObjectWithStateUpdate {
    COMPONENT(SliderBasedObject, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Slider> _slider;
    eng::Ref<eng::Label> _label, _valueTextField;

    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override { _slider->Interactable = isActive; }
    // Stores activityCheck without calling it; onValueChanged may be empty.
    virtual void Init(std::string label, Check activityCheck, std::function<void(float)> onValueChanged);
    virtual void OnSliderUpdate(float value) = 0;
};

// Hidden while it is not active.
class DebugSlider final : public SliderBasedObject {
    COMPONENT(DebugSlider, SliderBasedObject)
public:
    // Call it before Init, or the value text shows the amount from before the setup.
    void SetupSlider(const SliderSetup&);
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override;
    void OnSliderUpdate(float value) override;
};

}  // namespace VelloranSDK::Module::Debug
