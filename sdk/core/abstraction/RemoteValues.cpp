/*
 * Looks the values up anew at each call and does nothing without them.
 */
#include "sdk/core/abstraction/RemoteValues.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

void RemoteConfigSettingsApplierBase::ApplyCurrentPlatformOverrides() {
    if (auto values = _values.Get()) ApplyOverrides(*values);
}

}  // namespace VelloranSDK::Module::Core
