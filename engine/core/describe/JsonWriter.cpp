/*
 * Turns described values into JSON text. Write calls the function kept in the value's type, and
 * those for records, lists and maps call Write again for their parts, so nesting follows the data.
 * Layout rests on _depth and _empty: an Open needs its Close, and inside brackets Item or Member
 * must come before a value, as these set the comma and the line.
 */
#include "engine/core/describe/JsonWriter.h"

#include <charconv>
#include <cmath>

#include "engine/core/Asset.h"
#include "engine/core/describe/Any.h"
#include "engine/core/text/Utf8.h"

namespace eng {

// ---- Layout
void JsonWriter::NewLine() {
    if (!_indented) return;
    _out += '\n';
    _out.append(_depth * 2, ' ');
}
void JsonWriter::Open(char bracket) {
    _out += bracket;
    ++_depth;
    _empty = true;
}
void JsonWriter::Item() {
    if (!_empty) _out += ',';
    _empty = false;
    NewLine();
}
void JsonWriter::Member(std::string_view name) {
    Item();
    Text(name);
    _out += _indented ? ": " : ":";
}
// The depth drops first so that the bracket lines up with its opening line; empty brackets stay
// together as []. The closed value is itself an item of the brackets around it, hence _empty turns
// false and the next item gets a comma.
void JsonWriter::Close(char bracket) {
    --_depth;
    if (!_empty) NewLine();
    _out += bracket;
    _empty = false;
}

// ---- Texts
void JsonWriter::Text(std::string_view text) {
    static constexpr char digits[] = "0123456789abcdef";
    _out += '"';
    for (size_t at = 0; at < text.size();) {
        uint32_t c = NextCharacter(text, at);  // a broken character must not make the document unreadable
        if (c == '\n') _out += "\\n";
        else if (c == '\t') _out += "\\t";
        else if (c < 32) _out += {'\\', 'u', '0', '0', digits[c >> 4], digits[c & 15]};
        else {
            if (c == '"' || c == '\\') _out += '\\';
            AppendCharacter(_out, c);
        }
    }
    _out += '"';
}

// ---- Values
namespace detail {

// Steps from x through the parts in memory, so they must be adjacent floats in the order x, y, z,
// w. ReadParts accepts these names.
static void WriteParts(const float* parts, size_t count, JsonWriter& writer) {
    static constexpr const char* names[] = {"x", "y", "z", "w"};
    writer.Open('{');
    for (size_t i = 0; i < count; ++i) {
        writer.Member(names[i]);
        writer.Write(Described<float>::Type, parts + i);
    }
    writer.Close('}');
}

template <class T>
void WriteScalar(const ValueType&, const void* from, JsonWriter& writer) {
    const T& value = *static_cast<const T*>(from);
    if constexpr (std::same_as<T, bool>) {
        writer.Raw(value ? "true" : "false");
    } else if constexpr (std::same_as<T, std::string>) {
        writer.Text(value);
    } else if constexpr (std::same_as<T, Vec2>) {
        WriteParts(&value.x, 2, writer);
    } else if constexpr (std::same_as<T, Vec3>) {
        WriteParts(&value.x, 3, writer);
    } else if constexpr (std::same_as<T, Quat>) {
        WriteParts(&value.x, 4, writer);
    } else if constexpr (std::same_as<T, Any>) {
        writer.Raw("null");  // only events carry an Any
    } else {
        if constexpr (std::floating_point<T>)
            if (!std::isfinite(value)) return writer.Raw("0");  // JSON can't express it
        char text[64];
        // to_chars gives the shortest text that reads back as the same number, so a float 0.1
        // stays 0.1; 64 characters are enough for a double in that form.
        writer.Raw({text, std::to_chars(text, text + sizeof text, value).ptr});
    }
}
// The template's body is in this source alone, so a type that others write through it needs a line
// here or linking fails.
template void WriteScalar<bool>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<int>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<unsigned>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<long>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<float>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<double>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<std::string>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<Vec2>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<Vec3>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<Quat>(const ValueType&, const void*, JsonWriter&);
template void WriteScalar<Any>(const ValueType&, const void*, JsonWriter&);

// A vector of bool packs its bits, so its elements have no address to hand to Write as WriteList
// does.
void WriteBools(const ValueType&, const void* from, JsonWriter& writer) {
    writer.Open('[');
    for (bool value : *static_cast<const std::vector<bool>*>(from)) {
        writer.Item();
        writer.Raw(value ? "true" : "false");
    }
    writer.Close(']');
}

// Reads the value as an int, so the enum must be stored as one. Combined flags come out as one
// number, which ReadEnumItem takes.
void WriteEnum(const ValueType&, const void* from, JsonWriter& writer) {
    writer.Raw(std::to_string(*static_cast<const int*>(from)));
}

void WriteRecord(const ValueType& type, const void* from, JsonWriter& writer) {
    writer.Open('{');
    for (const FieldInfo& field : type.Target().Fields) {
        writer.Member(field.Name);
        writer.Write(*field.Type, static_cast<const char*>(from) + field.Offset);
    }
    writer.Close('}');
}

// An asset is named by its path; a reference to another object or to nothing becomes null.
void WriteReference(const ValueType&, const void* from, JsonWriter& writer) {
    auto* asset = Cast<Asset>(GetReference(from));
    if (asset) writer.Text(asset->AssetPath);
    else writer.Raw("null");
}

void WriteList(const ValueType& type, const void* from, JsonWriter& writer) {
    size_t count = 0;
    const char* first = static_cast<const char*>(type.Elements(const_cast<void*>(from), count));
    writer.Open('[');
    for (size_t i = 0; i < count; ++i) {
        writer.Item();
        writer.Write(*type.Element, first + i * type.Element->Size);
    }
    writer.Close(']');
}

void WriteMap(const ValueType& element, const std::vector<std::pair<std::string_view, const void*>>& all,
              JsonWriter& writer) {
    writer.Open('{');
    for (auto& [key, value] : all) {
        writer.Member(key);
        writer.Write(element, value);
    }
    writer.Close('}');
}

}  // namespace detail

}  // namespace eng
