/*
 * Fills described values from parsed nodes and collects what doesn't fit as error texts instead of
 * stopping. The table of scalar types ties each C++ type to its read and write functions; the
 * functions for records, lists and maps call Read again for their parts, under a Within that names
 * the part for errors. A single value that doesn't fit is reported and keeps what it held.
 * LogFaults takes such texts apart by the layout that Error gives them.
 */
#include "engine/core/describe/Reader.h"

#include <algorithm>
#include <set>

#include "engine/core/PerRun.h"
#include "engine/core/describe/Any.h"
#include "engine/core/log/Log.h"
#include "engine/core/text/ParseNumber.h"

namespace eng {

using namespace parsing;

// ---- Errors
static std::string Show(const Node& node) {
    switch (node.Kind) {
        case NodeKind::Null: return "nothing";
        case NodeKind::List: return "a list of " + std::to_string(node.Items.size());
        case NodeKind::Record: return "a record";
        case NodeKind::Call: return "a call";
        case NodeKind::Text: return "\"" + node.Text + "\"";
        default: return node.Text;
    }
}

// WithoutItsPlace and LogFaults search for these colons, so a change of layout must be made there
// too.
void Reader::Error(int line, const std::string& message) {
    Errors.push_back(File + ":" + std::to_string(line) + ": " + Where + ": " + message);
}
void Reader::Expected(const std::string& what, const Node& found) {
    Error(found.Line, "expected " + what + ", got " + Show(found));
}

// A fault reads "file:line: /Path/To/Object:Type.Field: what is wrong; more about it". The path's beginning
// and the rest after the semicolon differ from copy to copy.
static std::string WithoutItsPlace(const std::string& fault) {
    size_t where = fault.find(": ") + 2, what = fault.find(": ", where);
    // When no separator is found, npos + 2 wraps round to 1, hence the test for less than 2.
    if (where < 2 || what == fault.npos) return fault;
    // From "a.prefab:7: /Car/Door:Wheel.Size: wrong; more" this keeps "a.prefab:7: :Wheel.Size:
    // wrong". The max is for a path without slash or colon, where the search would land in the
    // file's part.
    size_t own = std::max(fault.find_last_of("/:", what - 1), where);
    return fault.substr(0, where) + fault.substr(own, fault.find(';', what) - own);
}

void parsing::LogFaults(const std::vector<std::string>& errors) {
    static PerRun<std::set<std::string>> told;
    for (const std::string& error : errors) {
        bool isTemplate = error.substr(0, error.find(':')).ends_with(".prefab");
        // told remembers a prefab's fault without its place, so copies of it are logged once;
        // faults in other files skip the set and are logged each time.
        if (!isTemplate || told->insert(WithoutItsPlace(error)).second) LogError("{0}", error);
    }
}

// The number of letters to add, drop or change; capitals don't count.
static size_t Distance(std::string_view a, std::string_view b) {
    // One row of the edit table is enough: row[j] is the distance from the first i letters of a to
    // the first j of b, and diagonal holds what row[j - 1] was one row earlier. Swapped letters
    // cost two, as in Opne and Open.
    std::vector<size_t> row(b.size() + 1);
    for (size_t j = 0; j <= b.size(); ++j) row[j] = j;
    for (size_t i = 1; i <= a.size(); ++i) {
        size_t diagonal = row[0]++;
        for (size_t j = 1; j <= b.size(); ++j) {
            bool same = std::tolower(a[i - 1]) == std::tolower(b[j - 1]);
            size_t above = row[j];
            row[j] = std::min({above + 1, row[j - 1] + 1, diagonal + !same});
            diagonal = above;
        }
    }
    return row[b.size()];
}

std::string parsing::DidYouMean(std::string_view word, const std::vector<std::string_view>& names) {
    std::string_view best;
    // The limit grows with the word: six letters give 4, so up to three changes pass. On a tie the
    // earlier name wins, as a later one must be nearer.
    size_t least = word.size() / 3 + 2;
    for (std::string_view name : names) {
        size_t distance = Distance(word, name);
        if (distance < least) {
            least = distance;
            best = name;
        }
    }
    // The leading semicolon lets WithoutItsPlace cut the hint off.
    return best.empty() ? "" : "; did you mean " + std::string(best) + "?";
}

// ---- Records
void Reader::ReadFields(const TypeInfo& type, void* to, const Node& node) {
    if (node.Kind != NodeKind::Record) return Expected(std::string("a record {...} of ") + type.Name, node);
    // Keys and Items run side by side. Fields that the node doesn't name keep their values, and a
    // document's unknown names are passed over without an error.
    for (size_t i = 0; i < node.Keys.size(); ++i) {
        Within within(*this, '.', node.Keys[i]);
        if (const FieldInfo* field = type.Field(node.Keys[i])) {
            Read(*field->Type, static_cast<char*>(to) + field->Offset, node.Items[i]);
        } else if (!IsDocument) {
            std::vector<std::string_view> names;
            for (const FieldInfo& known : type.Fields) names.push_back(known.Name);
            Error(node.Items[i].Line,
                  std::string(type.Name) + " has no such field" + DidYouMean(node.Keys[i], names));
        }
    }
}

void Reader::ReadReference(const ValueType& type, void* to, const Node& node) {
    if (node.Kind == NodeKind::Null || node.Text == "none") detail::SetReference(type, to, nullptr);
    else Error(node.Line, "nothing can be referred to here");
}
void Reader::ReadHook(const ValueType&, void*, const Node& node) {
    Error(node.Line, "only components in scenes have calls");
}

// ---- Single values
template <class T>
static bool Parse(const Node& node, T& to) {
    // A quoted number is a Text and is refused. On failure the target stays untouched, which
    // callers that try several forms rely on.
    std::optional<T> value = node.Kind == NodeKind::Number ? ParseNumber<T>(node.Text) : std::nullopt;
    if (value) to = *value;
    return value.has_value();
}
bool parsing::ReadNumber(const Node& node, float& to) {
    return Parse(node, to);
}

namespace detail {

template <class T>
static void ReadScalar(const ValueType& type, void* to, const Node& node, Reader& reader) {
    if (!Parse(node, *static_cast<T*>(to)))
        reader.Expected(std::string("a number (") + type.Name + ")", node);
}

static void ReadBool(const ValueType&, void* to, const Node& node, Reader& reader) {
    bool isTrue = node.Kind == NodeKind::Word && node.Text == "true";
    if (isTrue || (node.Kind == NodeKind::Word && node.Text == "false")) *static_cast<bool*>(to) = isTrue;
    else reader.Expected("true or false", node);
}

static void ReadText(const ValueType&, void* to, const Node& node, Reader& reader) {
    if (node.Kind == NodeKind::Text || node.Kind == NodeKind::Word)
        *static_cast<std::string*>(to) = node.Text;
    else reader.Expected("a text", node);
}

// Vectors are lists in scenes and records with the members x, y, z in documents.
static bool ReadParts(const Node& node, float* parts, size_t count) {
    if (node.Items.size() != count || (node.Kind != NodeKind::List && node.Kind != NodeKind::Record))
        return false;
    float values[4] = {};  // a damaged document may name a member twice
    for (size_t i = 0; i < count; ++i) {
        std::string_view key =
            node.Kind == NodeKind::List ? std::string_view("xyzw").substr(i, 1) : node.Keys[i];
        // Just single letters count, since find would also accept xy. A failed search gives npos,
        // which the test against count catches along with a z for a Vec2.
        size_t place = key.size() == 1 ? std::string_view("xyzw").find(key) : count;
        if (place >= count || !Parse(node.Items[i], values[place])) return false;
    }
    // Copied at the end, so a node with one bad part leaves the target whole.
    std::copy(values, values + count, parts);
    return true;
}
static void ReadVec2(const ValueType&, void* to, const Node& node, Reader& reader) {
    if (!ReadParts(node, &static_cast<Vec2*>(to)->x, 2)) reader.Expected("two numbers [x y]", node);
}
static void ReadVec3(const ValueType&, void* to, const Node& node, Reader& reader) {
    if (!ReadParts(node, &static_cast<Vec3*>(to)->x, 3)) reader.Expected("three numbers [x y z]", node);
}
static void ReadQuat(const ValueType&, void* to, const Node& node, Reader& reader) {
    Vec3 degrees;
    // Three parts are angles in degrees, four are the quaternion itself as WriteScalar writes it;
    // the number of parts decides which attempt can succeed.
    if (ReadParts(node, &degrees.x, 3)) *static_cast<Quat*>(to) = Euler(degrees);
    else if (!ReadParts(node, &static_cast<Quat*>(to)->x, 4))
        reader.Expected("three angles [pitch yaw roll]", node);
}

static void ReadBools(const ValueType&, void* to, const Node& node, Reader& reader) {
    std::vector<bool> values;
    if (node.Kind != NodeKind::List) return reader.Expected("a list [...]", node);
    for (const Node& item : node.Items) {
        // A bad item stays false and is still added, so the items after it keep their places.
        bool value = false;
        reader.Read(Described<bool>::Type, &value, item);
        values.push_back(value);
    }
    *static_cast<std::vector<bool>*>(to) = std::move(values);
}

// A plain constant for a method that takes anything.
static void ReadAny(const ValueType&, void* to, const Node& node, Reader& reader) {
    Any& any = *static_cast<Any*>(to);
    int whole;
    float number;
    // The first match fixes the type: a number that parses as an int becomes one, others a float.
    // That matters because As and CopyTo want exactly the same type. Null leaves the Any as it
    // was.
    if (Parse(node, whole)) any = Any(whole);
    else if (Parse(node, number)) any = Any(number);
    else if (node.Kind == NodeKind::Word && (node.Text == "true" || node.Text == "false"))
        any = Any(node.Text == "true");
    else if (node.Kind == NodeKind::Word || node.Kind == NodeKind::Text) any = Any(node.Text);
    else if (node.Kind != NodeKind::Null) reader.Expected("a number, true, false or a text", node);
}

template <class T>
void WriteScalar(const ValueType&, const void*, JsonWriter&);
void WriteBools(const ValueType&, const void*, JsonWriter&);
extern template void WriteScalar<bool>(const ValueType&, const void*, JsonWriter&);

}  // namespace detail

// constinit has these tables ready before dynamic initialisation, so classes that describe
// themselves during start-up can refer to them in any order of sources. ReadScalar shows the label
// in its errors.
#define ENG_SCALAR(T, label, reader, writer)                              \
    constinit const ValueType Described<T>::Type{.Name = label,           \
                                                 .Size = sizeof(T),       \
                                                 .Alignment = alignof(T), \
                                                 .Read = detail::reader,  \
                                                 .Write = detail::writer, \
                                                 .Assign = detail::Assign<T>};
ENG_SCALAR(int, "int", ReadScalar<int>, WriteScalar<int>)
ENG_SCALAR(unsigned, "unsigned", ReadScalar<unsigned>, WriteScalar<unsigned>)
ENG_SCALAR(long, "long", ReadScalar<long>, WriteScalar<long>)
ENG_SCALAR(float, "float", ReadScalar<float>, WriteScalar<float>)
ENG_SCALAR(double, "double", ReadScalar<double>, WriteScalar<double>)
ENG_SCALAR(bool, "bool", ReadBool, WriteScalar<bool>)
ENG_SCALAR(std::string, "text", ReadText, WriteScalar<std::string>)
ENG_SCALAR(Vec2, "vector", ReadVec2, WriteScalar<Vec2>)
ENG_SCALAR(Vec3, "vector", ReadVec3, WriteScalar<Vec3>)
ENG_SCALAR(Quat, "rotation", ReadQuat, WriteScalar<Quat>)
ENG_SCALAR(std::vector<bool>, "list", ReadBools, WriteBools)
ENG_SCALAR(Any, "value", ReadAny, WriteScalar<Any>)

// ---- Values made of others
namespace detail {

static bool ReadEnumItem(const ValueType& type, const Node& node, int& to) {
    int number = 0, all = 0;
    bool isNumber = Parse(node, number);
    for (auto& [name, value] : type.Items) {
        all |= value;
        if (node.Text != name && !(isNumber && number == value)) continue;
        to = value;
        return true;
    }
    // With flags 1, 2 and 4, all is 7: the number 5 passes as a combination, 9 has the unknown bit
    // 8 and fails. An enum without flags takes just its listed numbers.
    if (!type.Flags || !isNumber || (number & ~all)) return false;
    to = number;
    return true;
}

void ReadEnum(const ValueType& type, void* to, const Node& node, Reader& reader) {
    int value = 0;
    bool isSet = type.Flags && node.Kind == NodeKind::List;
    // A list starts from 0 and gathers its items, so [1 4] gives 5 and an empty list clears the
    // flags. One bad item spoils the whole and the old value stays.
    bool good = isSet || ReadEnumItem(type, node, value);
    for (const Node& item : node.Items) {
        int flag = 0;
        good = good && ReadEnumItem(type, item, flag);
        value |= flag;
    }
    if (good) return void(*static_cast<int*>(to) = value);
    std::string names;
    for (auto& item : type.Items) names += (names.empty() ? "" : ", ") + std::string(item.first);
    reader.Expected((type.Flags ? "some of " : "one of ") + names, node);
}

void ReadRecord(const ValueType& type, void* to, const Node& node, Reader& reader) {
    reader.ReadFields(type.Target(), to, node);
}

void ReadList(const ValueType& type, void* to, const Node& node, Reader& reader) {
    if (node.Kind != NodeKind::List) return reader.Expected("a list [...]", node);
    // Must come before Resize, while the old elements still exist.
    reader.Replacing(type, to);
    char* first = static_cast<char*>(type.Resize(to, node.Items.size()));
    for (size_t i = 0; i < node.Items.size(); ++i) {
        Reader::Within within(reader, '[', std::to_string(i) + "]");
        reader.Read(*type.Element, first + i * type.Element->Size, node.Items[i]);
    }
}

void ReadMap(const ValueType& type, void* to, const Node& node, Reader& reader) {
    if (node.Kind != NodeKind::Record) return reader.Expected("a record {...}", node);
    // Nothing is removed here: entries that the node doesn't name stay in the map.
    for (size_t i = 0; i < node.Keys.size(); ++i) {
        Reader::Within within(reader, '.', node.Keys[i]);
        reader.Read(*type.Element, type.At(to, node.Keys[i]), node.Items[i]);
    }
}

// Any recognises references by comparing a type's Read with this function's address, so reference
// types must use it directly and not through a wrapper.
void ReadReference(const ValueType& type, void* to, const Node& node, Reader& reader) {
    reader.ReadReference(type, to, node);
}
void ReadHook(const ValueType& type, void* to, const Node& node, Reader& reader) {
    reader.ReadHook(type, to, node);
}
void Replacing(const ValueType& type, void* value, Reader& reader) {
    reader.Replacing(type, value);
}
bool IsNull(const Node& node) {
    return node.Kind == NodeKind::Null;
}

// A type with a Cast gets the part that Cast finds, others the object itself after a class check.
// The Ref is given both part and object, as their addresses can differ. Null clears the reference
// and succeeds; a wrong class returns false and changes nothing.
bool SetReference(const ValueType& type, void* ref, Object* object) {
    void* part = nullptr;
    if (object) {
        part = type.Cast ? type.Cast(object) : object->ClassInfo().Is(type.Target()) ? object : nullptr;
        if (!part) return false;
    }
    *static_cast<Ref<void>*>(ref) = part ? Ref<void>(part, *object) : Ref<void>();
    return true;
}
Object* GetReference(const void* ref) {
    // Reads a Ref of unknown type as a Ref to void, so their layouts must be the same.
    return static_cast<const Ref<void>*>(ref)->Target();
}
const TypeInfo& InterfaceType() {
    static constinit TypeInfo type{.Name = "component of the right kind"};
    return type;
}

}  // namespace detail

}  // namespace eng
