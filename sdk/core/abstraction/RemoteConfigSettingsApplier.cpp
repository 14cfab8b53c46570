/*
 * Hands the bound IValuesGetter to the subclass's ApplyOverrides; while none is bound, the
 * settings stay unchanged.
 */
#include "sdk/core/abstraction/RemoteConfigSettingsApplier.h"

#include "sdk/core/abstraction/IValuesGetter.h"

namespace VelloranSDK::Module::Core {

void RemoteConfigSettingsApplierBase::ApplyCurrentPlatformOverrides() {
    if (auto values = _values.Get()) ApplyOverrides(*values);
}

}  // namespace VelloranSDK::Module::Core
