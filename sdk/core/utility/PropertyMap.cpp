/*
 * Keeps key and value pairs in a vector, in the order they were added, and finds them by a linear
 * search. Set and Add look for the key before they append, so neither brings in a second entry for
 * it. TypedValue builds on Find and converts the stored value to the requested type where that is
 * allowed. The order matters outside too, because JsonUtility writes the entries as they stand.
 */
#include "sdk/core/utility/PropertyMap.h"

#include <algorithm>
#include <charconv>

#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::Core {

PropertyMap::PropertyMap() = default;
PropertyMap::PropertyMap(std::initializer_list<Entry> entries) : _entries(entries) {}
PropertyMap::PropertyMap(const PropertyMap&) = default;
PropertyMap::PropertyMap(PropertyMap&&) noexcept = default;
PropertyMap& PropertyMap::operator=(const PropertyMap&) = default;
PropertyMap& PropertyMap::operator=(PropertyMap&&) noexcept = default;
PropertyMap::~PropertyMap() = default;
bool PropertyMap::operator==(const PropertyMap& other) const {
    // Compares the vectors, so the order counts: the same pairs added in another order make an
    // unequal map.
    return _entries == other._entries;
}
bool PropertyMap::Entry::operator==(const Entry& other) const {
    return Key == other.Key && Value == other.Value;
}
bool PropertyValue::operator==(const PropertyValue& other) const {
    return _value == other._value;
}

const PropertyValue* PropertyMap::Find(std::string_view key) const {
    // The pointer leads into the vector and holds only until the entries change; an append can
    // move them all.
    for (const Entry& entry : _entries)
        if (entry.Key == key) return &entry.Value;
    return nullptr;
}
void PropertyMap::Set(std::string key, PropertyValue value) {
    for (Entry& entry : _entries)
        if (entry.Key == key) return void(entry.Value = std::move(value));
    _entries.push_back({std::move(key), std::move(value)});
}
bool PropertyMap::Add(std::string key, PropertyValue value) {
    if (Has(key)) return false;
    _entries.push_back({std::move(key), std::move(value)});
    return true;
}
bool PropertyMap::Remove(std::string_view key) {
    return std::erase_if(_entries, [&](const Entry& entry) { return entry.Key == key; }) > 0;
}
void PropertyMap::Clear() {
    _entries.clear();
}
PropertyMap& PropertyMap::Merge(const PropertyMap& others, bool overwrite) {
    // With this return the loop below never walks the same vector that it changes.
    if (&others == this) return *this;
    for (const Entry& entry : others) {
        // Merging {a:2, b:3} into {a:1} gives a as 2 with overwrite and leaves it at 1 without; b
        // is appended in both cases.
        if (overwrite) Set(entry.Key, entry.Value);
        else Add(entry.Key, entry.Value);
    }
    return *this;
}
size_t PropertyMap::Count() const {
    return _entries.size();
}
std::vector<PropertyMap::Entry>::const_iterator PropertyMap::begin() const {
    return _entries.begin();
}
std::vector<PropertyMap::Entry>::const_iterator PropertyMap::end() const {
    return _entries.end();
}

std::string PropertyValue::Text() const {
    // A string comes back bare, while Serialize would put quotes around it. Truth values are
    // capitalised, unlike in JSON, and an empty value gives an empty text.
    if (auto* text = As<std::string>()) return *text;
    if (auto* truth = As<bool>()) return *truth ? "True" : "False";
    return Empty() ? "" : JsonUtility::Serialize(*this);
}

template <class T>
std::optional<T> TypedValue(const PropertyMap& map, std::string_view key) {
    const PropertyValue* value = map.Find(key);
    if (!value) return std::nullopt;
    // The exact type is tried first. For std::string it is the only way: a stored number isn't
    // turned into text.
    if (auto* same = value->As<T>()) return *same;
    auto* text = value->As<std::string>();
    if constexpr (std::same_as<T, bool>) {
        // For bool only the words count besides a real bool; a stored 1 gives nothing.
        return text ? ReadTruth(*text) : std::nullopt;
    } else if constexpr (!std::same_as<T, std::string>) {
        // Fractional values are converted only for fractional requests, so a stored 2.5 asked for
        // as int gives nothing instead of 2.
        if constexpr (std::floating_point<T>) {
            if (auto* single = value->As<float>()) return T(*single);
            if (auto* number = value->As<double>()) return T(*number);
        }
        if (auto* whole = value->As<int>()) return T(*whole);
        // The way there and back must give the same number. 3000000000 as int would turn into
        // -1294967296 and is refused, as is 16777217 as float, which would become 16777216.
        if (auto* large = value->As<int64_t>(); large && int64_t(T(*large)) == *large) return T(*large);
        T number{};
        // A text such as "42" counts as a number when all of it can be read as T.
        if (text && ReadNumber(*text, number)) return number;
    }
    return std::nullopt;
}
// The template's body is in this source file, so other files can link only to the types
// instantiated here; a further type needs its own line.
template std::optional<std::string> TypedValue(const PropertyMap&, std::string_view);
template std::optional<bool> TypedValue(const PropertyMap&, std::string_view);
template std::optional<int> TypedValue(const PropertyMap&, std::string_view);
template std::optional<int64_t> TypedValue(const PropertyMap&, std::string_view);
template std::optional<float> TypedValue(const PropertyMap&, std::string_view);
template std::optional<double> TypedValue(const PropertyMap&, std::string_view);

}  // namespace VelloranSDK::Module::Core
