// The SDK's own JSON: the texts that analytics services get. Some are hashed and compared between runs, so
// the form of every number and the order of keys are fixed.
#pragma once
#include <optional>

#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Core {

struct JsonUtility {
    static std::string Serialize(const PropertyValue&);
    // A number with a decimal point becomes a float, any other an int. Gives nothing for invalid JSON and for
    // numbers that don't fit.
    static std::optional<PropertyValue> Deserialize(std::string_view);
};

}  // namespace VelloranSDK::Module::Core
