// Writes remote values over a module's own settings, whenever there are new ones.
#pragma once
#include "sdk/core/Bindable.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {

class IValuesGetter;

class IRemoteConfigSettingsApplier {
    BINDABLE(IRemoteConfigSettingsApplier)
public:
    virtual ~IRemoteConfigSettingsApplier() = default;
    virtual void ApplyCurrentPlatformOverrides() = 0;
};

class RemoteConfigSettingsApplierBase : public IRemoteConfigSettingsApplier {
    BINDABLE(RemoteConfigSettingsApplierBase, IRemoteConfigSettingsApplier)
    Needed<IValuesGetter> _values;

public:
    void ApplyCurrentPlatformOverrides() override;

protected:
    virtual void ApplyOverrides(const IValuesGetter&) = 0;
};

}  // namespace VelloranSDK::Module::Core
