// The templates that the debug panel is made of: the asset sdk/DebugObjects. Without it there is no panel.
#pragma once
#include "engine/content/Content.h"

namespace VelloranSDK::Module::Debug {

struct DebugConstants {
    static constexpr const char* DebugObjectsResourcesPath = "DebugObjects";
};

class DebugObjects final : public eng::Asset {
    ASSET(DebugObjects, eng::Asset)
public:
    eng::Ref<eng::Prefab> _debugEntry, _debugCoreView, _debugTabPanel, _tabView, _tabContent, _contentSection;
    eng::Ref<eng::Prefab> _debugInfo, _debugButton, _debugSlider, _debugToggle, _debugStatus, _debugDropdown,
        _debugInputField;
};

}  // namespace VelloranSDK::Module::Debug
