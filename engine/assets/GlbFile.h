// The two parts of a .glb file: a text that describes the content, and the numbers that it refers to. Damaged
// files and unknown formats throw std::runtime_error.
#pragma once
#include <array>

#include "engine/content/JsonPart.h"
#include "engine/math/Math.h"

namespace eng {

// In the file, x points to the left; PlaceAt and TurnAt mirror that.
struct GlbRows {
    size_t Count = 0, Width = 0;
    bool IsWhole = false;  // written as whole numbers of 0 or more
    std::vector<float> Numbers;

    float At(size_t row, size_t column) const { return Numbers[row * Width + column]; }
    Vec3 PlaceAt(size_t row, size_t column = 0) const {
        return {-At(row, column), At(row, column + 1), At(row, column + 2)};
    }
    Quat TurnAt(size_t row) const {
        return Normalized(Quat{At(row, 0), -At(row, 1), -At(row, 2), At(row, 3)});
    }
    void BytesAt(size_t row, float scale, std::array<uint8_t, 4>& to) const {
        for (size_t i = 0; i < std::min<size_t>(Width, 4); ++i)
            to[i] = uint8_t(std::clamp(At(row, i) * scale + 0.5f, 0.f, 255.f));
    }
};

class GlbFile {
public:
    explicit GlbFile(std::string_view file);  // `file` must outlive this object
    JsonPart Root() const { return _text; }
    GlbRows RowsOf(JsonPart accessor) const;  // takes the number of an accessor
    std::string_view BytesOf(JsonPart picture) const;

private:
    JsonPart ViewOf(JsonPart user) const {
        return Root().At("bufferViews").At(user.At("bufferView").As<size_t>());
    }

    parsing::Node _text;
    std::string_view _numbers;
};

}  // namespace eng
