// A control of the debug panel that updates itself: one function says whether it is active, another whether
// an update is needed.
#pragma once
#include "engine/core/Component.h"

namespace VelloranSDK::Module::Debug {

using Check = std::function<bool()>;

class DebugObjectWithStateUpdate : public eng::Component {
    COMPONENT(DebugObjectWithStateUpdate, eng::Component)
public:
    Check ActivityCheck, IsUpdateNeeded = [] { return false; };

    void InitUpdate(Check isUpdateNeeded, Check activityCheck);
    virtual void UpdateActivity(bool isActive) = 0;
    void UpdateActivity();
    void UpdateActivityIfNeeded();

    void OnEnabled() override { UpdateActivityIfNeeded(); }
};

}  // namespace VelloranSDK::Module::Debug
