#include "sdk/remoteconfig/RemoteData.h"

#include <sstream>

#include "engine/content/Content.h"
#include "sdk/core/Velloran.h"
#include "sdk/remoteconfig/AbTestData.h"
#include "sdk/remoteconfig/FilterData.h"

namespace VelloranSDK::Module::RemoteConfig {

using Core::Velloran;

// ---- Filling
void IRemoteConfigData::FillFrom(const KeyValues& defaults) {
    for (auto& [key, take] : _fields)
        if (auto found = defaults.find(key); found != defaults.end()) take(found->second);
}
void IRemoteConfigData::FillFrom(const Core::IValuesGetter& values) {
    for (auto& [key, take] : _fields) take(ConfigValue(values.GetString(key)));
}

// ---- The list
static const bool kAreKnown = RemoteDataTypes::Add<FilterData>() && RemoteDataTypes::Add<AbTestData>();

std::map<std::string, RemoteDataTypes::Maker>& RemoteDataTypes::Known() {
    static std::map<std::string, Maker> known;
    return known;
}
std::vector<std::shared_ptr<IRemoteConfigData>> RemoteDataTypes::RegisterInstances(
    Core::ServiceLocator& locator) {
    std::vector<std::shared_ptr<IRemoteConfigData>> all;
    std::istringstream names(Content::ReadFile("sdk/RemoteDataTypes.txt").value_or(""));
    for (std::string name; names >> name;) {
        auto known = Known().find(name);
        if (known == Known().end()) continue;
        all.push_back(known->second(locator));
        Velloran::Logger().LogInfo("Bind {0}", name);
    }
    return all;
}

}  // namespace VelloranSDK::Module::RemoteConfig
