// A control of the debug panel that keeps itself up to date: one function says whether it is active, another
// whether it needs to ask.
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
