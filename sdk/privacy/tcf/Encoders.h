// Reads typed values from texts of "0" and "1", and turns base64url into such texts. Integers are unsigned,
// highest bit first.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Gpp::Encoder {

// Gives six bits for each character. Throws DecodingException for one outside the alphabet, also for "=".
std::string DecodeBase64Url(std::string_view);
// `count` bits from `fromIndex` on. Throws std::out_of_range when there are fewer.
std::string_view Cut(std::string_view bitString, size_t fromIndex, size_t count);

struct FixedIntegerEncoder {
    // Throws EncodingException when the value needs more bits.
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
// Ids given one by one or as ranges. No valid text has nearly this many; a text that does is rejected.
constexpr size_t kMostIds = 1000000;
struct FixedIntegerRangeEncoder {
    static std::vector<int> Decode(std::string_view bitString);
    // How many bits the list takes from `fromIndex` on.
    static size_t Measure(std::string_view bitString, size_t fromIndex);
};
// The highest id, then either a list of ranges or a bit for each id.
struct OptimizedFixedRangeEncoder {
    static std::vector<int> Decode(std::string_view bitString);
};

}  // namespace Gpp::Encoder
