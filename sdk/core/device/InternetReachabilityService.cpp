/*
 * Compares the network state with the last one on every frame and raises an event when they
 * differ.
 */
#include "sdk/core/device/InternetReachabilityService.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(InternetReachabilityService) {}

void InternetReachabilityService::OnFrame() {
    auto now = platform::Device::Reachability();
    if (now != _last) InternetReachabilityChanged.Raise(_last = now);
}

}  // namespace VelloranSDK::Module::Core
