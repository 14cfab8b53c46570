// Shows on a page of the debug panel whether something is on.
#pragma once
#include "engine/math/Colour.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

// Here the activity check supplies the state being shown: false means "off", not that the control
// can't be used.
class DebugStatus : public DebugObjectWithStateUpdate {
    COMPONENT(DebugStatus, DebugObjectWithStateUpdate)
public:
    eng::Ref<eng::Label> _label, _value;
    eng::Ref<eng::Image> _image;
    eng::Colour _onColor{0, 1, 0, 1}, _offColor{1, 0, 0, 1};
    // Setting this directly doesn't change the picture; UpdateVisuals has to follow.
    bool IsActive = false;

    void SetStatus(std::string label, bool initialState);
    // Changes only the state held here, which the next UpdateActivity overwrites.
    void ToggleState();
    using DebugObjectWithStateUpdate::UpdateActivity;
    void UpdateActivity(bool isActive) override;
    virtual void UpdateVisuals();
};

}  // namespace VelloranSDK::Module::Debug
