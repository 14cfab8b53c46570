// Typed values from texts of "0" and "1", and such texts from base64url. Integers are unsigned, highest bit
// first.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Gpp::Encoder {

// Six bits for each character. Throws DecodingException for one outside the alphabet, "=" too.
std::string DecodeBase64Url(std::string_view);
// So many bits from there on. Throws std::out_of_range when there are fewer.
std::string_view Cut(std::string_view bitString, size_t fromIndex, size_t count);

struct FixedIntegerEncoder {
    // Throws EncodingException when it needs more bits.
    static std::string Encode(int value, int bitStringLength);
    static int Decode(std::string_view bitString);
};
struct FixedLongEncoder {
    static int64_t Decode(std::string_view bitString);
};
struct BooleanEncoder {
    static bool Decode(std::string_view bitString);
};
struct DatetimeEncoder {
    static double Decode(std::string_view bitString);  // seconds since 1970
};
struct FixedStringEncoder {
    static std::string Decode(std::string_view bitString);  // letters of 6 bits
};
struct FixedBitfieldEncoder {
    static std::vector<bool> Decode(std::string_view bitString);
};
// Ids given singly or from one to another. No honest text comes near this many; one that does is refused.
constexpr size_t kMostIds = 1000000;
struct FixedIntegerRangeEncoder {
    static std::vector<int> Decode(std::string_view bitString);
    // The bits that the list takes from there.
    static size_t Measure(std::string_view bitString, size_t fromIndex);
};
// The highest id, then either a list of ranges or a bit for each id.
struct OptimizedFixedRangeEncoder {
    static std::vector<int> Decode(std::string_view bitString);
};

}  // namespace Gpp::Encoder
