// Reads values that remote configuration gives as texts.
#pragma once
#include "engine/content/Json.h"
#include "engine/core/text/Text.h"

namespace VelloranSDK::Module::Core {

struct RemoteConfigJsonHelper {
    // None for a blank or broken text.
    static std::optional<std::vector<std::string>> DeserializeListString(std::string json);
    template <class T>
    static std::optional<T> Deserialize(const std::string& json) {
        if (eng::IsBlank(json)) return std::nullopt;
        if constexpr (std::same_as<T, std::vector<std::string>>) return DeserializeListString(json);
        else return eng::FromJson<T>(json);
    }
};

}  // namespace VelloranSDK::Module::Core
