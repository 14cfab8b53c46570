// Asks the address and tells whether it answered well. Without a network neither is called.
#pragma once
#include <functional>
#include <string>

namespace VelloranSDK::Module::Core {

void SendWebRequest(const std::string& url, std::function<void()> onSuccess, std::function<void()> onFail);

}  // namespace VelloranSDK::Module::Core
