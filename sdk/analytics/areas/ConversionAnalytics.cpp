/*
 * Sends conversion data as one conversion_info event, with the name of the service that supplied
 * it under _service.
 */
#include "sdk/analytics/areas/ConversionAnalytics.h"

namespace VelloranSDK::Module::Analytics {

void AbstractConversionAnalytics::SendConversion(const std::string& serviceName, const PropertyMap& data) {
    PropertyMap properties{{"_service", serviceName}};
    properties.Merge(data, true);
    _analytics.SendEvent("conversion_info", properties, true);
}

}  // namespace VelloranSDK::Module::Analytics
