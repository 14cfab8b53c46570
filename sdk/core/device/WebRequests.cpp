#include "sdk/core/device/WebRequests.h"

#include "platform/device/Device.h"
#include "platform/web/Http.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

void SendWebRequest(const std::string& url, std::function<void()> onSuccess, std::function<void()> onFail) {
    if (platform::Device::Reachability() == platform::Reachability::NotReachable)
        return Velloran::Logger().LogWarning("Failed start WebRequest: NoInternet");
    Velloran::Logger().LogInfo([&] { return "Start WebRequest: URL: " + url; });
    platform::HttpGet(url, [=](platform::HttpAnswer answer) {
        if (answer.Good()) {
            Velloran::Logger().LogInfo([&] { return "WebRequest completed successfully: " + url; });
            if (onSuccess) onSuccess();
        } else {
            Velloran::Logger().LogInfo(
                [&] { return Format("WebRequest Failed: Code: {0} URL: {1}", answer.Code, url); });
            if (onFail) onFail();
        }
    });
}

}  // namespace VelloranSDK::Module::Core
