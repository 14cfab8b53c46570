// What SDK modules ask of the program.
#pragma once
#include <string>

#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class AppUtility {
    BINDABLE(AppUtility)
public:
    virtual ~AppUtility() = default;
    // Values that other programs' modules left in the shared preferences, such as the consent strings.
    virtual std::string GetCachedStringValue(const std::string& key) const;
    virtual int GetCachedIntValue(const std::string& key, int otherwise = 0) const;
    virtual int ApiLevel() const;  // of the system
};

}  // namespace VelloranSDK::Module::Core
