// What the SDK's modules read of the remote configuration.
#pragma once
#include "engine/core/describe/Describe.h"
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {

enum class RemoteConfigStatus { NotInitialized, Defaults, Remotes, Cached };
ENUM(RemoteConfigStatus, NotInitialized, Defaults, Remotes, Cached)

class IRemoteConfigStatus {
    BINDABLE(IRemoteConfigStatus)
public:
    virtual ~IRemoteConfigStatus() = default;
    eng::Event<RemoteConfigStatus> StatusChanged;
    virtual RemoteConfigStatus Status() const = 0;
};

// Values by their keys. One that is missing or of another kind reads as false, 0 or nothing.
class IValuesGetter {
    BINDABLE(IValuesGetter)
public:
    virtual ~IValuesGetter() = default;
    virtual bool GetBool(const std::string& key) const = 0;
    virtual std::string GetString(const std::string& key) const = 0;
    virtual int GetInt(const std::string& key) const = 0;
    virtual int64_t GetLong(const std::string& key) const = 0;
    virtual float GetFloat(const std::string& key) const = 0;
    virtual double GetDouble(const std::string& key) const = 0;
    virtual std::vector<uint8_t> GetBytes(const std::string& key) const = 0;
};

// Writes remote values over a module's own settings, whenever there are new ones.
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
