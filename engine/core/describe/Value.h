// Described<T>::Type tells how a value of the C++ type T is read, written and copied.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/describe/Type.h"
#include "engine/math/Math.h"

namespace eng {

// Specialisations nest through Element: a vector of optional ints has the type "list", whose
// Element is "optional", whose Element is the type of int.
template <class T>
struct Described;  // if a compiler error names this template, T lacks its ENUM, FLAGS or RECORD line

namespace detail {
// Copies onto a live T, so the target must already be constructed.
template <class T>
void Assign(void* to, const void* from) {
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}
// The shared_ptr remembers that it holds a T and destroys it as one, although callers see only
// void. T() also sets plain numbers to zero. HookCall::Invoke uses this as the place for a
// converted argument.
template <class T>
std::shared_ptr<void> Make() {
    return std::shared_ptr<void>(new T());
}
// These functions receive the ValueType along with the value, so one function can serve every T of
// its kind.
void ReadEnum(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
void WriteEnum(const ValueType&, const void*, JsonWriter&);
void ReadRecord(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
void WriteRecord(const ValueType&, const void*, JsonWriter&);
void ReadList(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
void WriteList(const ValueType&, const void*, JsonWriter&);
void ReadMap(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
// The caller lists the entries first, because the map's C++ type is not known here.
void WriteMap(const ValueType& element, const std::vector<std::pair<std::string_view, const void*>>&,
              JsonWriter&);
void ReadReference(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
void WriteReference(const ValueType&, const void*, JsonWriter&);
bool IsNull(const parsing::Node&);
void Replacing(const ValueType&, void* value, parsing::Reader&);  // the value is about to be replaced

// All Refs have the same layout, so these serve every kind.
bool SetReference(const ValueType&, void* ref, Object*);  // false when the object is of another type
Object* GetReference(const void* ref);
const TypeInfo& InterfaceType();
}  // namespace detail

// Only declares Type, which needs one definition in a source file. Its address is a constant even
// so, and constexpr types such as that of a list can point to it.
#define ENG_SCALAR(T)                \
    template <>                      \
    struct Described<T> {            \
        static const ValueType Type; \
    }
ENG_SCALAR(bool);
ENG_SCALAR(int);
ENG_SCALAR(unsigned);
ENG_SCALAR(long);
ENG_SCALAR(float);
ENG_SCALAR(double);
ENG_SCALAR(std::string);
ENG_SCALAR(Vec2);
ENG_SCALAR(Vec3);
ENG_SCALAR(Quat);
// Needs its own type: this vector packs its values as bits and has no array of bool for Elements
// to return.
ENG_SCALAR(std::vector<bool>);
#undef ENG_SCALAR

namespace detail {
// The null T* serves only to choose an overload, which is also looked up in the namespace of T.
// The call is checked by the compiler and not run.
template <class T>
concept HasItems = requires(T* type) {
    EnumItems(type);
};
// It is enough that EnumIsFlags exists for T; what it returns plays no part.
template <class T>
concept IsFlags = requires(T* type) {
    EnumIsFlags(type);
};
template <class T>
concept IsRecord = requires(T* type) {
    RecordType(type);
};
}  // namespace detail

template <class T>
    requires(std::is_enum_v<T>)
struct Described<T> {
    static_assert(detail::HasItems<T>, "this enum lacks its ENUM line");
    // Values are copied as int. With an enum of one byte, a copy of four bytes would overwrite the
    // three that follow it.
    static_assert(sizeof(T) == sizeof(int), "described enums have the size of an int");
    static constexpr auto kItems = EnumItems(static_cast<T*>(nullptr));
    static constexpr ValueType Type{.Name = "enum",
                                    .Size = sizeof(T),
                                    .Alignment = alignof(T),
                                    .Read = detail::ReadEnum,
                                    .Write = detail::WriteEnum,
                                    .Assign = detail::Assign<int>,
                                    .Items = kItems,
                                    .Flags = detail::IsFlags<T>};
};

// There is one such object for each T, and one Type behind it, so HookCall::Invoke can compare the
// Type addresses to see whether an event's value fits without conversion.
template <class T>
inline constexpr ParameterType kParameter{&Described<T>::Type, detail::Make<T>};

// The item's name as written in the code; empty for a value that has none.
template <class T>
    requires(std::is_enum_v<T>)
const char* NameOf(T value) {
    // If two items share a number, the first one gives the name. Flags combined as 1 | 2 have no
    // name unless an item has the number 3.
    for (auto& [name, number] : Described<T>::kItems)
        if (number == int(value)) return name;
    return "";
}

template <detail::IsRecord T>
struct Described<T> {
    // Type holds this function and not its result, so RecordType is called when Target is, not
    // while the constant is built.
    static const TypeInfo& Fields() { return RecordType(static_cast<T*>(nullptr)); }
    // Assign and Elements stay empty on purpose: that is how AssignValue and VisitParts recognise
    // a record.
    static constexpr ValueType Type{.Name = "record",
                                    .Size = sizeof(T),
                                    .Alignment = alignof(T),
                                    .Read = detail::ReadRecord,
                                    .Write = detail::WriteRecord,
                                    .Target = Fields};
};

template <class T>
struct Described<std::vector<T>> {
    using List = std::vector<T>;
    // Puts a new list of default values in place of the old one, so pointers to former elements
    // are no longer valid.
    static void* Resize(void* list, size_t count) {
        *static_cast<List*>(list) = List(count);
        return static_cast<List*>(list)->data();
    }
    static void* Elements(void* list, size_t& count) {
        count = static_cast<List*>(list)->size();
        return static_cast<List*>(list)->data();
    }
    // Without Assign, AssignValue copies element by element, and each element follows the rules of
    // its own type.
    static constexpr ValueType Type{.Name = "list",
                                    .Size = sizeof(List),
                                    .Alignment = alignof(List),
                                    .Read = detail::ReadList,
                                    .Write = detail::WriteList,
                                    .Element = &Described<T>::Type,
                                    .Resize = Resize,
                                    .Elements = Elements};
};

// A value that may be absent in memory. An absent value is written with its defaults.
template <class T>
struct Described<std::optional<T>> {
    using Optional = std::optional<T>;
    static void Read(const ValueType& self, void* to, const parsing::Node& node, parsing::Reader& reader) {
        // Must come first, while the old value still exists: both reset and emplace destroy it.
        detail::Replacing(self, to, reader);
        if (detail::IsNull(node)) return static_cast<Optional*>(to)->reset();
        // The element is read into a new T, so whatever the node leaves unset has the default of T
        // and not the earlier value.
        self.Element->Read(*self.Element, &static_cast<Optional*>(to)->emplace(), node, reader);
    }
    static void Write(const ValueType& self, const void* from, JsonWriter& writer) {
        const Optional& value = *static_cast<const Optional*>(from);
        // An absent optional int hands a 0 to the element's writer.
        const T defaults{};
        self.Element->Write(*self.Element, value ? &*value : &defaults, writer);
    }
    // Any count but 0 gives exactly one new value; the old one is dropped in either case.
    static void* Resize(void* to, size_t count) {
        Optional& value = *static_cast<Optional*>(to);
        value.reset();
        return count ? &value.emplace() : nullptr;
    }
    // Presents the optional as a list of no or one element, so AssignValue and VisitParts need no
    // case for it.
    static void* Elements(void* from, size_t& count) {
        Optional& value = *static_cast<Optional*>(from);
        count = value ? 1 : 0;
        return value ? &*value : nullptr;
    }
    static constexpr ValueType Type{.Name = "optional",
                                    .Size = sizeof(Optional),
                                    .Alignment = alignof(Optional),
                                    .Read = Read,
                                    .Write = Write,
                                    .Element = &Described<T>::Type,
                                    .Resize = Resize,
                                    .Elements = Elements};
};

template <class T>
struct Described<std::map<std::string, T>> {
    using Map = std::map<std::string, T>;
    static void Write(const ValueType& self, const void* from, JsonWriter& writer) {
        // Holds views of the keys and pointers to the values, which stay good because the map is
        // not changed before WriteMap returns. Entries come in the order of their keys.
        std::vector<std::pair<std::string_view, const void*>> all;
        for (auto& [key, value] : *static_cast<const Map*>(from)) all.emplace_back(key, &value);
        detail::WriteMap(*self.Element, all, writer);
    }
    // Adds a default value when the key is new and otherwise returns the present one. Later
    // additions to the map do not move it.
    static void* At(void* map, std::string_view key) { return &(*static_cast<Map*>(map))[std::string(key)]; }
    // Map values do not lie side by side in memory, so they are handed over one at a time, without
    // their keys.
    static void Entries(void* map, const std::function<void(void*)>& visit) {
        for (auto& [key, value] : *static_cast<Map*>(map)) visit(&value);
    }
    // Having both Assign and Entries, a map is copied whole by AssignValue but entered by
    // VisitParts.
    static constexpr ValueType Type{.Name = "map",
                                    .Size = sizeof(Map),
                                    .Alignment = alignof(Map),
                                    .Read = detail::ReadMap,
                                    .Write = Write,
                                    .Assign = detail::Assign<Map>,
                                    .Element = &Described<T>::Type,
                                    .At = At,
                                    .Entries = Entries};
};

template <class T>
struct Described<Ref<T>> {
    // The test for derivation from Object below needs the complete class.
    static_assert(detail::IsComplete<T>, "include the header of the class that this field refers to");
    static constexpr ValueType Describe() {
        ValueType type{.Name = "reference",
                       .Size = sizeof(Ref<T>),
                       .Alignment = alignof(Ref<T>),
                       .Read = detail::ReadReference,
                       .Write = detail::WriteReference,
                       .Assign = detail::Assign<Ref<Object>>};
        // An interface need not have a StaticType, and the branch not taken is not compiled for
        // it. Interfaces share one Target, so Cast is what tells them apart.
        if constexpr (std::derived_from<T, Object>) {
            type.Target = T::StaticType;
        } else {
            type.Target = detail::InterfaceType;
            type.Cast = detail::DynamicCast<T>;
        }
        return type;
    }
    static constexpr ValueType Type = Describe();
};

}  // namespace eng
