/*
 * Makes the six service switches of AnalyticsSettings known to the settings system by name.
 */
#include "sdk/analytics/AnalyticsSettings.h"

namespace VelloranSDK::Module::Analytics {

DESCRIBE(AnalyticsSettings) {
    FIELDS(UseLegacyEventSystem, IsFacebookEnabled, IsAppMetricaEnabled, IsAppsFlyerEnabled,
           IsFirebaseEnabled, IsOrventoEnabled);
}

}  // namespace VelloranSDK::Module::Analytics
