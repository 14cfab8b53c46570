/*
 * Feeds links from the platform layer into the service.
 */
#include "sdk/core/deeplinks/DeepLinkService.h"

#include "platform/web/DeepLinks.h"

namespace VelloranSDK::Module::Core {

PlatformDeepLinkService::PlatformDeepLinkService()
    : AbstractDeepLinkService(nullptr, "PlatformDeepLinkService") {
    platform::DeepLinks::Activated().Add(this, &PlatformDeepLinkService::OnLink);
    // Listeners are attached only by Initialise, so this link raises no event of the service but
    // stays readable as the startup data.
    if (const std::string& first = platform::DeepLinks::Opening(); !first.empty()) _startup.SetUrl(first);
}

}  // namespace VelloranSDK::Module::Core
