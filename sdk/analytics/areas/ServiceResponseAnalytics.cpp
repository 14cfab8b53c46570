/*
 * Passes the answer of an outside service on to the bound adapters and turns it into a
 * "service_response" event. The service drops successes first; the abstract adapter then builds
 * the property map and hands it to its own analytics.
 */
#include "sdk/analytics/areas/ServiceResponseAnalytics.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

void ServiceResponseAnalyticsService::SendResponseFromService(const ServiceResponseData& data) {
    // Only 200 itself counts as success: a 204, or a code left at 0, still goes to the adapters.
    if (data.Code == 200)
        return Velloran::Logger().LogInfo("Ignore response from " + data.ServiceName +
                                          " because it was successful (code 200)");
    for (auto& adapter : _adapters.Get()) adapter->SendServiceResponse(data);
}
void AbstractServicesResponseAnalytics::SendServiceResponse(const ServiceResponseData& data) {
    PropertyMap map{{"service_name", data.ServiceName}};
    // An empty text is left out, so the receiver sees a missing key and not a blank value.
    if (!data.RequestName.empty()) map.Add("request_name", data.RequestName);
    map.Add("code", data.Code);
    if (!data.Description.empty()) map.Add("message", data.Description);
    _analytics.SendEvent("service_response", map);
}

}  // namespace VelloranSDK::Module::Analytics
