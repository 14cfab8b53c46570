/*
 * Passes the steps of a remote fetch on to the listeners and turns them into events. Each service
 * method loops over what _adapters.Get() gives and calls the method of the same name there. A
 * listener built on AbstractRemoteConfigAnalytics then sends one event through its IAnalytics.
 */
#include "sdk/analytics/areas/RemoteConfigAnalytics.h"

namespace VelloranSDK::Module::Analytics {

void RemoteConfigAnalyticsService::SendRemotesRequested(const std::string& name) {
    for (auto& adapter : _adapters.Get()) adapter->SendRemotesRequested(name);
}
void RemoteConfigAnalyticsService::SendRemotesResponse(const std::string& name, const PropertyMap& values) {
    for (auto& adapter : _adapters.Get()) adapter->SendRemotesResponse(name, values);
}
void RemoteConfigAnalyticsService::SendRemotesResponseError(const std::string& name,
                                                            const std::string& error) {
    for (auto& adapter : _adapters.Get()) adapter->SendRemotesResponseError(name, error);
}
void RemoteConfigAnalyticsService::SendRemotesUpdate(const std::string& name, const PropertyMap& values) {
    for (auto& adapter : _adapters.Get()) adapter->SendRemotesUpdate(name, values);
}
void AbstractRemoteConfigAnalytics::SendRemotesRequested(const std::string& name) {
    _analytics.SendEvent("remote_config_request", {{"source", name}});
}
void AbstractRemoteConfigAnalytics::SendRemotesResponse(const std::string& name, const PropertyMap& values) {
    // The values stay nested under one key instead of being merged in, so a remote value called
    // "source" can't overwrite the name of the fetching service.
    _analytics.SendEvent("remote_config_response", {{"source", name}, {"config_params", values}});
}
void AbstractRemoteConfigAnalytics::SendRemotesResponseError(const std::string& name,
                                                             const std::string& error) {
    // The error text is passed on unchanged, so each different wording becomes a different
    // "error_type".
    _analytics.SendEvent("remote_config_response_error", {{"source", name}, {"error_type", error}});
}
void AbstractRemoteConfigAnalytics::SendRemotesUpdate(const std::string& name, const PropertyMap& values) {
    _analytics.SendEvent("remote_config_update", {{"source", name}, {"config_params", values}});
}

}  // namespace VelloranSDK::Module::Analytics
