/*
 * Describes the asset's template fields to the engine; a template added to the class needs its
 * name here too.
 */
#include "sdk/debug/DebugObjects.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugObjects) {
    FIELDS(_debugEntry, _debugCoreView, _debugTabPanel, _tabView, _tabContent, _contentSection, _debugInfo,
           _debugButton, _debugSlider, _debugToggle, _debugStatus, _debugDropdown, _debugInputField);
}

}  // namespace VelloranSDK::Module::Debug
