// Marks the debug panel's own objects.
#pragma once

namespace VelloranSDK::Module::Debug {

class DebugEntry final : public eng::Component {
    COMPONENT(DebugEntry, eng::Component)
};

}  // namespace VelloranSDK::Module::Debug
