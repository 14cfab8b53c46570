#include "engine/engine.h"
#include "platform/web/IRemoteStore.h"
#include "sdk/core/abstraction/IRemoteConfigStatus.h"
#include "sdk/core/deeplinks/DeepLinkData.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/RemoteConfigJsonHelper.h"
#include "sdk/remoteconfig/FilterData.h"
#include "tests/fuzz/FuzzReaders.h"

using VelloranSDK::Module::Core::JsonUtility, VelloranSDK::Module::Core::PropertyMap;
using namespace VelloranSDK::Module;

// What was written must come back.
static void WriteAndReadAgain(const Core::PropertyValue& value) {
    std::string once = JsonUtility::Serialize(value);
    auto again = JsonUtility::Deserialize(once);
    if (!again || JsonUtility::Serialize(*again) != once) __builtin_trap();
}

void fuzz::ReadAsJson(std::string_view text) {
    if (auto value = JsonUtility::Deserialize(text)) WriteAndReadAgain(*value);
}

void fuzz::ReadAsLink(std::string_view text) {
    Core::PlatformDeepLinkData link(Core::DeepLinkType::Startup);
    link.SetUrl(std::string(text));
    if (!link.IsActivated()) __builtin_trap();
    WriteAndReadAgain(link.Data());
}

// Takes the values through the whole store, and reads each as every type that a caller may want.
void fuzz::ReadAsRemoteValues(std::string_view text) {
    BeginRun();
    Content::SetFile("platform/remote_config.json", std::string(text));
    auto store = platform::IRemoteStore::MakeLocal();
    store->Fetch(0, [] {});
    store->Activate([](bool) {});
    RemoteConfig::KeyValues values;
    for (auto& [key, value] : store->AllValues()) values.emplace(key, RemoteConfig::ConfigValue(value));
    for (auto& [key, value] : values) {
        value.BoolValue();
        value.IntValue();
        value.LongValue();
        value.FloatValue();
        value.BytesValue();
        value.GetEnum<Core::RemoteConfigStatus>();
        RemoteConfig::EventFilter::Create("fuzz", value.StringValue());
        Core::RemoteConfigJsonHelper::DeserializeListString(value.StringValue());
    }
    RemoteConfig::FilterData().FillFrom(values);
    World::Step(0.1f);
}
