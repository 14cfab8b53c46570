// A line of text on a page of the debug panel.
#pragma once
#include "engine/ui/text/Label.h"
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

using InfoFunction = std::function<std::string()>;

// With a function stored, an update fetches new text; without one it only refits the text that is
// there.
class DebugInfo final : public DebugObjectWithStateUpdate {
    COMPONENT(DebugInfo, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Label> _labelField, _infoField;

    void DisplayInfo(std::string label, std::string info);
    void DisplayInfo(std::string label, InfoFunction info);
    using DebugObjectWithStateUpdate::UpdateActivity;
    // Ignores its argument, as a line of info looks the same either way.
    void UpdateActivity(bool isActive) override;

    void OnEnabled() override;

private:
    void UpdateAutoSizing(eng::Ref<eng::Label> textField);
    // Takes the reference by value because the routine resumes after its caller has returned.
    eng::Routine FitText(eng::Ref<eng::Label> textField);
    // Empty as long as only fixed text has been given.
    InfoFunction _info;
};

}  // namespace VelloranSDK::Module::Debug
