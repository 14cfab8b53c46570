/*
 * Sends a GET request and tells the caller whether it succeeded, logging the start and the
 * outcome.
 */
#include "sdk/core/device/WebRequests.h"

#include "platform/device/Device.h"
#include "platform/web/Http.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

void SendWebRequest(const std::string& url, std::function<void()> onSuccess, std::function<void()> onFail) {
    // Checked first, so that no request is started when the device is offline.
    if (platform::Device::Reachability() == platform::Reachability::NotReachable)
        return Velloran::Logger().LogWarning("Failed start WebRequest: NoInternet");
    Velloran::Logger().LogInfo("Start WebRequest: URL: {0}", url);
    // The address and both functions are captured by value, because the answer may come after the
    // caller's own are gone.
    platform::HttpGet(url, [=](platform::HttpAnswer answer) {
        if (answer.Good()) {
            Velloran::Logger().LogInfo("WebRequest completed successfully: {0}", url);
            // Either function may be empty, for callers that need just one outcome.
            if (onSuccess) onSuccess();
        } else {
            Velloran::Logger().LogInfo("WebRequest Failed: Code: {0} URL: {1}", answer.Code, url);
            if (onFail) onFail();
        }
    });
}

}  // namespace VelloranSDK::Module::Core
