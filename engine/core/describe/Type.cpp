/*
 * Keeps the table of described classes and handles values knowing only their ValueType.
 * RegisterClass fills in a TypeInfo from its base and enters it in the table that Find and All
 * read, so a base must be registered before the classes derived from it. AssignValue and
 * VisitParts descend through records, lists and optionals by field offset and element size. CastTo
 * remembers in the TypeInfo of an object's class where each cast landed.
 */
#include "engine/core/describe/Type.h"

#include <cstdio>
#include <cstdlib>
#include <unordered_map>

#include "engine/core/describe/Describe.h"

namespace eng {

template struct SignatureOf<void>;
template struct SignatureOf<void, bool>;
template struct SignatureOf<void, int>;
template struct SignatureOf<void, float>;
template struct SignatureOf<void, std::string>;

// A static inside a function is built on first use, so a class can register before this file's own
// globals are set up. The keys only view the names, which must therefore outlive the table.
static std::unordered_map<std::string_view, const TypeInfo*>& Types() {
    static std::unordered_map<std::string_view, const TypeInfo*> types;
    return types;
}

const TypeInfo* TypeInfo::Find(std::string_view name) {
    auto found = Types().find(name);
    return found == Types().end() ? nullptr : found->second;
}

std::vector<const TypeInfo*> TypeInfo::All() {
    std::vector<const TypeInfo*> all;
    for (auto& [name, type] : Types()) all.push_back(type);
    return all;
}

// A private field also answers to its public spelling: "_delay" matches "Delay", since 'd' in
// upper case is 'D' and the rest, "elay", is equal.
static bool IsCalled(std::string_view field, std::string_view wanted) {
    if (field == wanted) return true;
    return field.starts_with('_') && field.substr(2) == wanted.substr(1) &&
           std::toupper(field[1]) == wanted[0];
}

const FieldInfo* TypeInfo::Field(std::string_view wanted) const {
    // IsCalled takes wanted.substr(1), which would throw on an empty name.
    if (wanted.empty()) return nullptr;
    // Goes from the class to its bases, so a derived field hides one of the same name in a base.
    for (const TypeInfo* type = this; type; type = type->Base)
        for (const FieldInfo& field : type->Fields)
            if (IsCalled(field.Name, wanted)) return &field;
    // Former names count only when no present name fits. The search for the new name starts at the
    // class that lists the old one, and it can follow a further renaming from there.
    for (const TypeInfo* type = this; type; type = type->Base)
        for (auto& [then, now] : type->FormerNames)
            if (wanted == then) return type->Field(now);
    return nullptr;
}

void detail::RegisterClass(TypeInfo& type, const char* name, const TypeInfo& base, ptrdiff_t objectOffset,
                           void (*describe)(TypeInfo&)) {
    auto refuse = [&](const char* why) {
        std::fprintf(stderr, "class %s: %s\n", name, why);
        std::abort();
    };
    if (objectOffset) refuse("the engine's base class must come before the interfaces");
    type.Name = name;
    type.Base = &base;
    // Inherited orders are set before describe runs, so that describe can replace them.
    type.Order = base.Order;
    type.LateOrder = base.LateOrder;
    describe(type);
    if (!Types().emplace(type.Name, &type).second) refuse("another class has the same name");
}

void AssignValue(const ValueType& type, void* to, const void* from) {
    if (type.Assign) return type.Assign(to, from);
    char* target = static_cast<char*>(to);
    const char* source = static_cast<const char*>(from);
    // Lists and optionals lack Assign too, so only the missing Elements marks a record. Just the
    // described fields are copied.
    if (!type.Elements) {  // a record
        for (const FieldInfo& field : type.Target().Fields)
            AssignValue(*field.Type, target + field.Offset, source + field.Offset);
        return;
    }
    size_t count = 0;
    source = static_cast<const char*>(type.Elements(const_cast<void*>(from), count));
    // Resize discards the target's old elements, so both sides must not be the same list. An
    // absent optional gives a count of 0 and clears the target.
    target = static_cast<char*>(type.Resize(to, count));
    for (size_t i = 0; i < count; ++i)
        AssignValue(*type.Element, target + i * type.Element->Size, source + i * type.Element->Size);
}

void VisitParts(const ValueType& type, void* value,
                const std::function<void(const ValueType&, void*)>& visit) {
    // Must come before the test of Assign: a map has both, and would otherwise be visited as one
    // value instead of entry by entry.
    if (type.Entries) {
        type.Entries(value, [&](void* entry) { VisitParts(*type.Element, entry, visit); });
    } else if (type.Elements) {
        size_t count = 0;
        char* first = static_cast<char*>(type.Elements(value, count));
        for (size_t i = 0; i < count; ++i) VisitParts(*type.Element, first + i * type.Element->Size, visit);
    } else if (!type.Assign) {  // a record
        for (const FieldInfo& field : type.Target().Fields)
            VisitParts(*field.Type, static_cast<char*>(value) + field.Offset, visit);
    } else {
        visit(type, value);
    }
}

// The offset from the object to the part asked for is the same for all objects of one exact class.
void* CastTo(Object* object, CastTarget& target) {
    static uint32_t lastNumber = 0;
    constexpr int32_t kUnknown = 0, kNone = -1;  // else: offset + 1
    if (!object) return nullptr;
    // Numbers start at 1, because 0 marks a target that has none yet.
    if (!target.Number) target.Number = ++lastNumber;
    const TypeInfo& type = object->ClassInfo();
    // A remembered offset would be wrong here, as services of different classes would share it.
    if (&type == &Object::StaticType()) return target.Cast(object);  // all services share this TypeInfo
    if (!type.Casts) type.Casts = new std::vector<int32_t>;
    if (type.Casts->size() <= target.Number) type.Casts->resize(target.Number + 1, kUnknown);
    int32_t& known = (*type.Casts)[target.Number];
    if (known == kUnknown) {
        void* part = target.Cast(object);
        // A part 16 bytes into the object is kept as 17 and one at its start as 1, so neither is
        // mistaken for kUnknown. Failed casts are remembered as well.
        known = part ? int32_t(static_cast<char*>(part) - reinterpret_cast<char*>(object)) + 1 : kNone;
    }
    return known == kNone ? nullptr : reinterpret_cast<char*>(object) + (known - 1);
}

}  // namespace eng
