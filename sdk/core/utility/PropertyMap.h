// Values whose kind is known only at run time: properties of analytics events, answers of servers.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace VelloranSDK::Module::Core {

class PropertyValue;

// Text keys with values, in the order in which they were added.
class PropertyMap {
public:
    struct Entry;
    PropertyMap();
    PropertyMap(std::initializer_list<Entry>);
    PropertyMap(const PropertyMap&);
    PropertyMap(PropertyMap&&) noexcept;
    PropertyMap& operator=(const PropertyMap&);
    PropertyMap& operator=(PropertyMap&&) noexcept;
    ~PropertyMap();

    const PropertyValue* Find(std::string_view key) const;  // null when there is none
    bool Has(std::string_view key) const { return Find(key); }
    void Set(std::string key, PropertyValue);  // replaces an old value in its place
    bool Add(std::string key, PropertyValue);  // false when the key is taken; then nothing changes
    bool Remove(std::string_view key);
    void Clear();
    // Copies all entries; existing entries stay unless `overwrite`.
    PropertyMap& Merge(const PropertyMap&, bool overwrite = false);

    size_t Count() const;
    bool Empty() const { return Count() == 0; }
    std::vector<Entry>::const_iterator begin() const;
    std::vector<Entry>::const_iterator end() const;
    bool operator==(const PropertyMap&) const;

private:
    std::vector<Entry> _entries;
};

class PropertyValue {
public:
    using List = std::vector<PropertyValue>;
    using Kinds =
        std::variant<std::monostate, bool, int, int64_t, float, double, std::string, List, PropertyMap>;

    PropertyValue() = default;  // nothing
    PropertyValue(const char* text) : _value(std::string(text)) {}
    PropertyValue(std::string_view text) : _value(std::string(text)) {}
    template <class T>
        requires(std::constructible_from<Kinds, T> && !std::same_as<std::remove_cvref_t<T>, PropertyValue>)
    PropertyValue(T&& value) : _value(std::forward<T>(value)) {}

    bool Empty() const { return _value.index() == 0; }
    template <class T>
    const T* As() const {
        return std::get_if<T>(&_value);
    }
    const Kinds& Any() const { return _value; }
    std::string Text() const;  // texts as they are, all else as in JSON except True and False
    bool operator==(const PropertyValue&) const;

private:
    Kinds _value;
};

struct PropertyMap::Entry {
    std::string Key;
    PropertyValue Value;
    bool operator==(const Entry&) const;
};

// The value under the key when it is a T, or a text that reads as one.
template <class T>
std::optional<T> TypedValue(const PropertyMap&, std::string_view key);

}  // namespace VelloranSDK::Module::Core
