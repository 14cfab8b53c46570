// A text field on a page of the debug panel.
#pragma once
#include "engine/ui/text/InputField.h"

namespace VelloranSDK::Module::Debug {

class DebugInputField final : public eng::Component {
    COMPONENT(DebugInputField, eng::Component)
public:
    eng::Ref<eng::Label> _label;
    eng::Ref<eng::InputField> _inputField;
    void Init(std::string label, std::string initialValue, std::function<void(std::string)> onChange);
};

}  // namespace VelloranSDK::Module::Debug
