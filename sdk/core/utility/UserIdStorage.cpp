#include "sdk/core/utility/UserIdStorage.h"

namespace VelloranSDK::Module::Core {

void UserIdStorage::Set(std::string& stored, std::string id, const Event<std::string>& changed) {
    constexpr const char* kBlanks = " \t\r\n\f\v";
    size_t begin = id.find_first_not_of(kBlanks);
    id = begin == id.npos ? "" : id.substr(begin, id.find_last_not_of(kBlanks) - begin + 1);
    if (id == stored) return;
    stored = id;
    changed.Raise(id);
}

}  // namespace VelloranSDK::Module::Core
