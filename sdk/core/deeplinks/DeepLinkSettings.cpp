/*
 * Gives the engine the settings' described field, Links.
 */
#include "sdk/core/deeplinks/DeepLinkSettings.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(DeepLinkSettings) {
    FIELDS(Links);
}

}  // namespace VelloranSDK::Module::Core
