// Requests the address and reports success or failure. Without a network, neither function is called.
#pragma once
#include <functional>
#include <string>

namespace VelloranSDK::Module::Core {

void SendWebRequest(const std::string& url, std::function<void()> onSuccess, std::function<void()> onFail);

}  // namespace VelloranSDK::Module::Core
