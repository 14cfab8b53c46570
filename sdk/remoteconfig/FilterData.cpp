/*
 * Holds the filter texts and turns them into filters that block events by name. FilterData names
 * the remote key for each service's text, and EventFilter::Create parses such a text into a list
 * that CanSendEvent searches. The texts are only stored in FilterData; an invalid one is noticed
 * in Create.
 */
#include "sdk/remoteconfig/FilterData.h"

#include <algorithm>

#include "engine/content/Json.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;

// Blocks these events until a remote text replaces it. The pieces join into one JSON text, so each
// comma between names must stand inside a piece.
const char* const FilterData::OrvixDefaultFilter =
    R"({"BlockedEvents":["ad_banner_request","ad_inter_request","ad_inter_response","ad_inter_try_show",)"
    R"("ad_inter_needed","ad_reward_request","ad_reward_response","ad_reward_try_show","custom_ad_banner_request",)"
    R"("custom_ad_banner_response","custom_ad_reward_request","custom_ad_reward_response","custom_ad_inter_request",)"
    R"("custom_ad_inter_response","screen_show","screen_action","cmp_choice","anr_detected",)"
    R"("anr_false_positive_detected","remote_config_request","remote_config_response",)"
    R"("remote_config_response_error","remote_config_update"]})";

FilterData::FilterData() {
    Follow("AMEventsFilter", AppMetricaAnalyticsFilter);
    Follow("AFEventsFilter", AppsFlyerAnalyticsFilter);
    Follow("FBSEventsFilter", FirebaseAnalyticsFilter);
    Follow("OrvixEventsFilter", OrvixAnalyticsFilter);
}

// The shape of the JSON text; the field is called like its key there.
struct EventConfig {
    std::vector<std::string> BlockedEvents;
};
RECORD(EventConfig, BlockedEvents)

bool EventFilter::CanSendEvent(const std::string& eventName) const {
    return std::find(_blocked.begin(), _blocked.end(), eventName) == _blocked.end();
}
// The default text {"BlockedEvents":[""]} isn't empty, so it gives a real filter, one that blocks
// only an event without a name.
std::shared_ptr<const EventFilter> EventFilter::Create(const char* tag, const std::string& json) {
    if (json.empty()) return nullptr;
    auto config = FromJson<EventConfig>(json);
    if (!config) {
        Velloran::Logger().LogError("Error during {0} parsing. Please check filter's json format.\n{1}", json,
                                    "not a list of events");
        return nullptr;
    }
    Velloran::Logger().LogInfo([&] {
        std::string events;
        for (const std::string& name : config->BlockedEvents) events += " " + name + ";";
        return std::string("Set filter for ") + tag + " from " + json + " with events " + events;
    });
    return std::make_shared<EventFilter>(config->BlockedEvents);
}

}  // namespace VelloranSDK::Module::RemoteConfig
