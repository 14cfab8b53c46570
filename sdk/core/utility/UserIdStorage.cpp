/*
 * Trims a new id, stores it if it differs, and only then raises the change event.
 */
#include "sdk/core/utility/UserIdStorage.h"

#include "engine/core/text/Text.h"

namespace VelloranSDK::Module::Core {

void UserIdStorage::Set(std::string& stored, std::string id, const Event<std::string>& changed) {
    id = std::string(Trim(id));
    if (id == stored) return;
    stored = id;
    changed.Raise(id);
}

}  // namespace VelloranSDK::Module::Core
