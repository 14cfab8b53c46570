// Whether the player allows tracking. Not bound on machines that don't ask for it.
#pragma once
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IAttService {
    BINDABLE(IAttService)
public:
    virtual ~IAttService() = default;
    virtual bool IsTrackingEnabled() const = 0;
};

}  // namespace VelloranSDK::Module::Core
