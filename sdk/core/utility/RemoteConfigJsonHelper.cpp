#include "sdk/core/utility/RemoteConfigJsonHelper.h"

namespace VelloranSDK::Module::Core {

struct TextArray {
    std::optional<std::vector<std::string>> array;
};
RECORD(TextArray, array)

std::optional<std::vector<std::string>> RemoteConfigJsonHelper::DeserializeListString(std::string json) {
    size_t begin = json.find_first_not_of(" \t\r\n");
    if (begin != json.npos && json[begin] == '[') json = "{\"array\":" + json.substr(begin) + "}";
    auto read = FromJson<TextArray>(json);
    return read ? read->array : std::nullopt;
}

}  // namespace VelloranSDK::Module::Core
