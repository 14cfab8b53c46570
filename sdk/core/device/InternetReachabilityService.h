// Reports when the internet connection changes.
#pragma once
#include "engine/core/Component.h"
#include "platform/device/Device.h"

namespace VelloranSDK::Module::Core {

// Polls the platform instead of waiting for a callback, so a change that reverts between two
// frames goes unnoticed.
class InternetReachabilityService final : public eng::Component {
    COMPONENT(InternetReachabilityService, eng::Component)
public:
    eng::Event<platform::Reachability> InternetReachabilityChanged;
    platform::Reachability InternetReachability() const { return _last; }
    void OnFrame() override;

private:
    // Starting from NotReachable, a device that is online raises the event on its first frame.
    platform::Reachability _last = platform::Reachability::NotReachable;
};

}  // namespace VelloranSDK::Module::Core
