#include "sdk/core/deeplinks/DeepLinkService.h"

#include "platform/DeepLinks.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(DeepLinkSettings) {
    FIELDS(Links);
}

PlatformDeepLinkService::PlatformDeepLinkService()
    : AbstractDeepLinkService(nullptr, "PlatformDeepLinkService") {
    platform::DeepLinks::Activated().Add(this, &PlatformDeepLinkService::OnLink);
    if (const std::string& first = platform::DeepLinks::Opening(); !first.empty()) _startup.SetUrl(first);
}

}  // namespace VelloranSDK::Module::Core
