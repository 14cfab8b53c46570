/*
 * Hands the setting and removing of test properties to each adapter in turn; without adapters,
 * both calls do nothing.
 */
#include "sdk/analytics/areas/AbTestsAnalytics.h"

namespace VelloranSDK::Module::Analytics {

void AbTestsAnalyticsService::SetAbProperties(const std::string& abbreviation,
                                              const PropertyMap& properties) {
    for (auto& adapter : _adapters.Get()) adapter->SetAbProperties(abbreviation, properties);
}
void AbTestsAnalyticsService::RemoveAbProperties() {
    for (auto& adapter : _adapters.Get()) adapter->RemoveAbProperties();
}

}  // namespace VelloranSDK::Module::Analytics
