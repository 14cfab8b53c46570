/*
 * Describes the key and the server name as fields of OrventoSettings.
 */
#include "sdk/analytics/orvento/OrventoSettings.h"

namespace VelloranSDK::Module::Analytics {

DESCRIBE(OrventoSettings) {
    FIELDS(ApiKey, ServerName);
}

}  // namespace VelloranSDK::Module::Analytics
