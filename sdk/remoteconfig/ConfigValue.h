// A remote value: always a text, read as whatever the caller wants. Nothing here fails.
#pragma once
#include <cstdint>
#include <map>
#include <optional>

#include "engine/core/describe/Describe.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::RemoteConfig {

class ConfigValue {
public:
    ConfigValue() = default;
    explicit ConfigValue(std::string text) : _text(std::move(text)) {}

    const std::string& StringValue() const { return _text; }
    bool BoolValue() const;
    int IntValue() const;  // "1,000" reads as 1000
    int64_t LongValue() const;
    float FloatValue() const;  // "1,000" reads as 1: the comma is a decimal point
    double DoubleValue() const;
    std::vector<uint8_t> BytesValue() const;  // base64
    // Reads a name of the enum, several names such as "A, B", or a number.
    template <class T>
    std::optional<T> GetEnum() const {
        auto number = EnumValue(eng::Described<T>::kItems);
        return number ? std::optional(T(*number)) : std::nullopt;
    }
    // The value as a T. An unknown name gives the enum's first item.
    template <class T>
    T As() const {
        if constexpr (std::is_enum_v<T>) return GetEnum<T>().value_or(T{});
        else if constexpr (std::same_as<T, bool>) return BoolValue();
        else if constexpr (std::same_as<T, int>) return IntValue();
        else if constexpr (std::same_as<T, int64_t>) return LongValue();
        else if constexpr (std::same_as<T, float>) return FloatValue();
        else if constexpr (std::same_as<T, double>) return DoubleValue();
        else if constexpr (std::same_as<T, std::vector<uint8_t>>) return BytesValue();
        else return _text;
    }

private:
    std::optional<int> EnumValue(std::span<const std::pair<const char*, int>> items) const;
    std::string _text;
};

using KeyValues = std::map<std::string, ConfigValue>;
Core::PropertyMap ToProperties(const KeyValues&);

}  // namespace VelloranSDK::Module::RemoteConfig
