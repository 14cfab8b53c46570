// A list to choose from on a page of the debug panel.
#pragma once
#include "engine/ui/controls/Dropdown.h"

namespace VelloranSDK::Module::Debug {

class DebugDropdown final : public eng::Component {
    COMPONENT(DebugDropdown, eng::Component)
public:
    eng::Ref<eng::Label> _label;
    eng::Ref<eng::Dropdown> _dropdown;
    void Init(std::string label, const std::vector<std::string>& options, int initial,
              std::function<void(int)> onSelected);
};

}  // namespace VelloranSDK::Module::Debug
