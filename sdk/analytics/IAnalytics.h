// One outside analytics service as the SDK sees it: named events with properties.
#pragma once
#include "sdk/core/startup/Initializable.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Analytics {

using Core::PropertyMap;

class IAnalytics : public Core::AbstractInitializable {
    BINDABLE(IAnalytics)
public:
    virtual const char* ServiceName() const = 0;
    // Each service decides what `force` means; most then send their waiting events at once.
    virtual void SendEvent(const std::string& eventName, const PropertyMap& properties = {},
                           bool force = false) = 0;
};

}  // namespace VelloranSDK::Module::Analytics
