/*
 * Reads a JSON list of strings, first wrapping a bare list such as ["a"] into {"array":["a"]},
 * because the record is read from an object.
 */
#include "sdk/core/utility/RemoteConfigJsonHelper.h"

namespace VelloranSDK::Module::Core {

struct TextArray {
    std::optional<std::vector<std::string>> array;
};
RECORD(TextArray, array)

std::optional<std::vector<std::string>> RemoteConfigJsonHelper::DeserializeListString(std::string json) {
    if (eng::Trim(json).starts_with('[')) json = "{\"array\":" + json + "}";
    auto read = FromJson<TextArray>(json);
    return read ? read->array : std::nullopt;
}

}  // namespace VelloranSDK::Module::Core
