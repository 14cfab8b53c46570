// Switches something from a page of the debug panel.
#pragma once
#include "engine/ui/controls/Button.h"
#include "sdk/debug/elements/DebugStatus.h"

namespace VelloranSDK::Module::Debug {

class DebugToggle final : public DebugStatus {
    COMPONENT(DebugToggle, DebugStatus)
public:
    eng::Ref<eng::Button> _button;
    void SetToggleAction(std::function<void(bool)> onClick);
};

}  // namespace VelloranSDK::Module::Debug
