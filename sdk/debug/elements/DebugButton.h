// A button on a page of the debug panel.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Label.h"
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

using Action = std::function<void()>;

// The activity check decides only whether the button can be pressed; an inactive button is not
// hidden.
class DebugButton final : public DebugObjectWithStateUpdate {
    COMPONENT(DebugButton, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Button> _button;
    eng::Ref<eng::Label> _label;

    void Init(std::string label, Action onClick);
    // Clears the whole listener list, including listeners that Init didn't add. The button itself
    // stays on the page.
    void Remove() { _button->Click.RemoveAllListeners(); }
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override { _button->Interactable = isActive; }
};

}  // namespace VelloranSDK::Module::Debug
