// The controls on the pages of the debug panel.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/InputField.h"

namespace VelloranSDK::Module::Debug {

using Check = std::function<bool()>;
using Action = std::function<void()>;
using InfoFunction = std::function<std::string()>;

// Keeps itself up to date: one function says whether it is active, another whether it needs to ask.
class DebugObjectWithStateUpdate : public eng::Component {
    COMPONENT(DebugObjectWithStateUpdate, eng::Component)
public:
    // While ActivityCheck is empty, UpdateActivity() does nothing. The default IsUpdateNeeded
    // answers false, so enabling alone refreshes nothing until InitUpdate or a direct assignment
    // supplies another check.
    Check ActivityCheck, IsUpdateNeeded = [] { return false; };

    void InitUpdate(Check isUpdateNeeded, Check activityCheck);
    // Runs on each refresh, even when the answer is the same as before, so an override must bear
    // repeated calls.
    virtual void UpdateActivity(bool isActive) = 0;
    void UpdateActivity();
    void UpdateActivityIfNeeded();

    void OnEnabled() override { UpdateActivityIfNeeded(); }
};

// Keeps its place on the page while inactive; only its interaction is switched off.
class DebugButton final : public DebugObjectWithStateUpdate {
    COMPONENT(DebugButton, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Button> _button;
    eng::Ref<eng::Label> _label;

    void Init(std::string label, Action onClick);
    // Drops all click listeners, not just the one that Init added.
    void Remove() { _button->Click.RemoveAllListeners(); }
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override { _button->Interactable = isActive; }
};

struct SliderSetup {
    // Holds the initial amount within the range: for 0 to 10, 15 becomes 10 and -3 becomes 0. If
    // min exceeds max, min wins.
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

// Common part of the sliders: it wires the label and the listeners, and leaves it to the derived
// class to write the amount.
class SliderBasedObject : public DebugObjectWithStateUpdate {
    COMPONENT(SliderBasedObject, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Slider> _slider;
    eng::Ref<eng::Label> _label, _valueTextField;

    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override { _slider->Interactable = isActive; }
    virtual void Init(std::string label, Check activityCheck, std::function<void(float)> onValueChanged);
    // Called on slider changes and once directly by Init, so it must work before the user has
    // moved anything.
    virtual void OnSliderUpdate(float value) = 0;
};

// Gone while it is not active.
class DebugSlider final : public SliderBasedObject {
    COMPONENT(DebugSlider, SliderBasedObject)
public:
    void SetupSlider(const SliderSetup&);
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override;
    void OnSliderUpdate(float value) override;
};

// Shows a label with a text that is either fixed or supplied by a function. A refresh reads the
// function again and ignores the active flag.
class DebugInfo final : public DebugObjectWithStateUpdate {
    COMPONENT(DebugInfo, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Label> _labelField, _infoField;

    void DisplayInfo(std::string label, std::string info);
    void DisplayInfo(std::string label, InfoFunction info);
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override;

    // Replaces the base version, so enabling fits the texts again but does not ask IsUpdateNeeded.
    void OnEnabled() override;

private:
    void UpdateAutoSizing(eng::Ref<eng::Label> textField);
    // The label is passed by value because the coroutine goes on after its caller has returned,
    // when a reference could dangle.
    eng::Routine FitText(eng::Ref<eng::Label> textField);
    // Empty when the text is fixed; a refresh then leaves the text alone.
    InfoFunction _info;
};

// Shows one flag as a colour and, if there is a label for it, as a word. The methods that change
// IsActive end in UpdateVisuals; writing the field directly does not redraw.
class DebugStatus : public DebugObjectWithStateUpdate {
    COMPONENT(DebugStatus, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Label> _label, _value;
    eng::Ref<eng::Image> _image;
    eng::Colour _onColor{0, 1, 0, 1}, _offColor{1, 0, 0, 1};
    bool IsActive = false;

    void SetStatus(std::string label, bool initialState);
    void ToggleState();
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override;
    virtual void UpdateVisuals();
};

// A status that flips when clicked. If it has an ActivityCheck, the next refresh overwrites the
// flipped state with the check's answer, so onClick should change whatever the check reads.
class DebugToggle final : public DebugStatus {
    COMPONENT(DebugToggle, DebugStatus)
public:
    eng::Ref<eng::Button> _button;
    void SetToggleAction(std::function<void(bool)> onClick);
};

// Has no activity check, and ContentSection::UpdateElements passes it over because it is not a
// DebugObjectWithStateUpdate.
class DebugDropdown final : public eng::Component {
    COMPONENT(DebugDropdown, eng::Component)
public:
    eng::Ref<eng::Label> _label;
    eng::Ref<eng::Dropdown> _dropdown;
    void Init(std::string label, const std::vector<std::string>& options, int initial,
              std::function<void(int)> onSelected);
};

// Like the dropdown, it takes no part in refreshes; its text is set once by Init.
class DebugInputField final : public eng::Component {
    COMPONENT(DebugInputField, eng::Component)
public:
    eng::Ref<eng::Label> _label;
    eng::Ref<eng::InputField> _inputField;
    void Init(std::string label, std::string initialValue, std::function<void(std::string)> onChange);
};

}  // namespace VelloranSDK::Module::Debug
