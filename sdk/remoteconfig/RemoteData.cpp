#include "sdk/remoteconfig/RemoteData.h"

#include <algorithm>
#include <sstream>

#include "engine/content/Content.h"
#include "engine/content/Json.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;

// ---- Filling
void IRemoteConfigData::FillFrom(const KeyValues& defaults) {
    for (auto& [key, field] : _fields) {
        auto found = defaults.find(key);
        if (found == defaults.end()) continue;
        const ConfigValue& value = found->second;
        if (auto* text = std::get_if<std::string*>(&field)) **text = value.StringValue();
        else if (auto* whole = std::get_if<int*>(&field)) **whole = value.IntValue();
        else if (auto* large = std::get_if<int64_t*>(&field)) **large = value.LongValue();
        else if (auto* truth = std::get_if<bool*>(&field)) **truth = value.BoolValue();
        else if (auto* single = std::get_if<float*>(&field)) **single = value.FloatValue();
        else **std::get_if<double*>(&field) = value.DoubleValue();
    }
}
void IRemoteConfigData::FillFrom(const Core::IValuesGetter& values) {
    for (auto& [key, field] : _fields) {
        if (auto* text = std::get_if<std::string*>(&field)) **text = values.GetString(key);
        else if (auto* whole = std::get_if<int*>(&field)) **whole = values.GetInt(key);
        else if (auto* large = std::get_if<int64_t*>(&field)) **large = values.GetLong(key);
        else if (auto* truth = std::get_if<bool*>(&field)) **truth = values.GetBool(key);
        else if (auto* single = std::get_if<float*>(&field)) **single = values.GetFloat(key);
        else **std::get_if<double*>(&field) = values.GetDouble(key);
    }
}

// ---- Event filters
const char* const FilterData::OrvixDefaultFilter =
    R"({"BlockedEvents":["ad_banner_request","ad_inter_request","ad_inter_response","ad_inter_try_show",)"
    R"("ad_inter_needed","ad_reward_request","ad_reward_response","ad_reward_try_show","custom_ad_banner_request",)"
    R"("custom_ad_banner_response","custom_ad_reward_request","custom_ad_reward_response","custom_ad_inter_request",)"
    R"("custom_ad_inter_response","screen_show","screen_action","cmp_choice","anr_detected",)"
    R"("anr_false_positive_detected","remote_config_request","remote_config_response",)"
    R"("remote_config_response_error","remote_config_update"]})";

FilterData::FilterData() {
    _fields = {{"AMEventsFilter", &AppMetricaAnalyticsFilter},
               {"AFEventsFilter", &AppsFlyerAnalyticsFilter},
               {"FBSEventsFilter", &FirebaseAnalyticsFilter},
               {"OrvixEventsFilter", &OrvixAnalyticsFilter}};
}

struct EventConfig {
    std::vector<std::string> BlockedEvents;
};
RECORD(EventConfig, BlockedEvents)

bool EventFilter::CanSendEvent(const std::string& eventName) const {
    return std::find(_blocked.begin(), _blocked.end(), eventName) == _blocked.end();
}
std::shared_ptr<const EventFilter> EventFilter::Create(const char* tag, const std::string& json) {
    if (json.empty()) return nullptr;
    auto config = FromJson<EventConfig>(json);
    if (!config) {
        Velloran::Logger().LogError(
            Format("Error during {0} parsing. Please check filter's json format.\n{1}", json,
                   "not a list of events"));
        return nullptr;
    }
    Velloran::Logger().LogInfo([&] {
        std::string events;
        for (const std::string& name : config->BlockedEvents) events += " " + name + ";";
        return std::string("Set filter for ") + tag + " from " + json + " with events " + events;
    });
    return std::make_shared<EventFilter>(config->BlockedEvents);
}

// ---- The list
template <class T>
static std::shared_ptr<IRemoteConfigData> Register(Core::ServiceLocator& locator) {
    auto data = std::make_shared<T>();
    locator.Bind<T>().FromInstance(data);
    Velloran::Logger().LogInfo([&] { return Format("Bind {0}", data->ClassName()); });
    return data;
}
std::vector<std::shared_ptr<IRemoteConfigData>> RegisterRemoteData(Core::ServiceLocator& locator) {
    std::vector<std::shared_ptr<IRemoteConfigData>> all;
    std::istringstream names(Content::ReadFile("sdk/RemoteDataTypes.txt").value_or(""));
    for (std::string name; names >> name;) {  // others are not ours
        if (name == FilterData::TypeName) all.push_back(Register<FilterData>(locator));
        if (name == AbTestData::TypeName) all.push_back(Register<AbTestData>(locator));
    }
    return all;
}

}  // namespace VelloranSDK::Module::RemoteConfig
