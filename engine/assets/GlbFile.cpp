#include "engine/assets/GlbFile.h"

#include <cstring>

#include "engine/content/text/SceneText.h"

namespace eng {

static constexpr size_t kMostBytes = 256u << 20;
static constexpr size_t kHeader = 20, kChunkHeader = 8;  // bytes before the text; bytes before the numbers

[[noreturn]] static void Fail(const std::string& why) {
    throw std::runtime_error(why);
}

GlbFile::GlbFile(std::string_view file) {
    if (file.size() < kHeader + kChunkHeader || file.size() > kMostBytes) Fail("it has no sensible size");
    auto number = [&](size_t at) {
        uint32_t value;
        std::memcpy(&value, &file[at], sizeof value);
        return size_t(value);
    };
    size_t rest = file.size() - kHeader - kChunkHeader, text = number(12);
    if (!file.starts_with("glTF") || text > rest || number(kHeader + text) > rest - text)
        Fail("it is no complete .glb file");
    std::string error;
    _text = parsing::ParseValue(file.substr(kHeader, text), error);
    if (!error.empty()) Fail(error);
    _numbers = file.substr(kHeader + text + kChunkHeader, number(kHeader + text));
}

// Integers may stand for numbers from 0 to 1, or from -1 to 1.
template <class T>
static void Decode(const char* from, size_t stride, bool isNormalized, GlbRows& to) {
    constexpr float greatest = std::integral<T> ? float(std::numeric_limits<T>::max()) : 1;
    to.IsWhole = std::unsigned_integral<T>;
    to.Numbers.reserve(to.Count * to.Width);
    for (size_t row = 0; row < to.Count; ++row)
        for (size_t column = 0; column < to.Width; ++column) {
            T value;
            std::memcpy(&value, from + row * stride + column * sizeof(T), sizeof(T));
            if (!std::isfinite(float(value))) Fail("a number that is none");
            to.Numbers.push_back(isNormalized ? std::max(float(value) / greatest, -1.f) : float(value));
        }
}

static size_t WidthOf(const std::string& type) {
    if (type == "SCALAR") return 1;
    if (type == "VEC2") return 2;
    if (type == "VEC3") return 3;
    if (type == "VEC4") return 4;
    if (type == "MAT4") return 16;
    Fail("numbers of an unknown type");
}

GlbRows GlbFile::RowsOf(JsonPart number) const {
    struct Kind {
        int Name;
        size_t Size;
        void (*Decode)(const char* from, size_t stride, bool isNormalized, GlbRows&);
    };
    static constexpr Kind kinds[] = {{5120, 1, Decode<int8_t>},   {5121, 1, Decode<uint8_t>},
                                     {5122, 2, Decode<int16_t>},  {5123, 2, Decode<uint16_t>},
                                     {5125, 4, Decode<uint32_t>}, {5126, 4, Decode<float>}};
    JsonPart accessor = Root().At("accessors").At(number.As<size_t>()), view = ViewOf(accessor);
    int name = accessor.At("componentType").As<int>();
    const Kind* kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& it) { return it.Name == name; });
    if (kind == std::end(kinds)) Fail("numbers of an unknown type");
    GlbRows rows;
    rows.Count = accessor.At("count").As<size_t>();
    rows.Width = WidthOf(accessor.At("type").As<std::string>());
    size_t row = rows.Width * kind->Size, stride = view.Get("byteStride", row);
    size_t start = view.Get("byteOffset", size_t(0)) + accessor.Get("byteOffset", size_t(0));
    if (rows.Count > _numbers.size() || stride > 255 || start > _numbers.size() ||
        (rows.Count && (rows.Count - 1) * stride + row > _numbers.size() - start))
        Fail("numbers outside of the file");
    kind->Decode(_numbers.data() + start, stride, accessor.Get("normalized", false), rows);
    return rows;
}

std::string_view GlbFile::BytesOf(JsonPart picture) const {
    JsonPart view = ViewOf(picture);
    size_t start = view.Get("byteOffset", size_t(0)), length = view.At("byteLength").As<size_t>();
    if (start > _numbers.size() || length > _numbers.size() - start) Fail("a picture outside of the file");
    return _numbers.substr(start, length);
}

}  // namespace eng
