// Where the current remote values come from.
#pragma once
#include "engine/core/describe/Describe.h"
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

enum class RemoteConfigStatus { NotInitialized, Defaults, Remotes, Cached };
// Repeats the enumerators for the describing macro, so a value added to the enum has to be added
// here as well.
ENUM(RemoteConfigStatus, NotInitialized, Defaults, Remotes, Cached)

class IRemoteConfigStatus {
    BINDABLE(IRemoteConfigStatus)
public:
    virtual ~IRemoteConfigStatus() = default;
    // Listeners receive a status with the event; code that subscribes later can ask Status()
    // instead.
    eng::Event<RemoteConfigStatus> StatusChanged;
    virtual RemoteConfigStatus Status() const = 0;
};

}  // namespace VelloranSDK::Module::Core
